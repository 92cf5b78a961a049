import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FirebaseAnalyticsService } from '../../../firebase-analytics.service';
import { Device } from '../../../services-api/devices/device';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { Group } from '../../../services-api/groups/group';
import { DetailHeaderComponent } from '../../frames/detail-header/detail-header.component';
import { callCommand } from '../device-command';
import { GenericDetailsExtendedComponent } from '../generic/generic-details-extended.component';
import { SentNotice } from '../sent-notice';

/** The detail page of a device that takes one command, such as a door opener. */
@Component({
  selector: 'tn-generic-pulse-details',
  imports: [AsyncPipe, DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [device]="device()" [group]="group()" [color]="color()" />
    @if (device().information | async; as information) {
      @let isOn = getValue(information);
      <tn-generic-details-extended
        [device]="device()"
        [group]="group()"
        [color]="color()"
        [icon]="isOn ? 'iconOn' : 'iconOff'"
        [buttonClass]="isOn ? 'buttonOn' : 'buttonOff'"
        [innerGradientColor]="isOn ? innerGradientColorOn() : 'rgba(66, 66, 66, 0.5)'"
        [borderColor]="isOn ? borderColorOn() : borderColorOff()"
        (select)="deviceCommand()"
      >
        <div class="extraMessages" role="status">
          @if (notice.shown() && isOn) {
            {{ textPulseCommandOn() ?? '' | translate }}
          } @else if (textPulseCommandOff(); as text) {
            {{ text | translate }}
          } @else {
            {{ information[textPulseCommandOffValueFromServer()] }}
          }
        </div>
      </tn-generic-details-extended>
    }
  `,
  styles: `
    .extraMessages {
      min-height: 1.4em;
      font-size: var(--tn-text-l);
    }
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericPulseDetailsComponent {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  /** The name of a `Device` operation. */
  readonly commandFunction = input<string>();
  /** The field that holds the state; without one, `value` is the state. */
  readonly valueParameter = input<string>();
  readonly value = input<unknown>();

  /** What stands under the button after a command, and otherwise. */
  readonly textPulseCommandOn = input<string>();
  readonly textPulseCommandOff = input<string>();
  /** The field that holds the text in place of the latter. */
  readonly textPulseCommandOffValueFromServer = input('');

  readonly color = input<string>();
  readonly innerGradientColorOn = input<string>();
  readonly borderColorOn = input<string>();
  readonly borderColorOff = input<string>();

  protected readonly notice = new SentNotice(6000);

  constructor(private readonly analytics: FirebaseAnalyticsService) {}

  protected getValue(information: DeviceInformation): boolean {
    const field = this.valueParameter();
    return !!(field ? information[field] : this.value());
  }

  protected deviceCommand(): void {
    this.notice.show(callCommand(this.device(), this.commandFunction()));
    this.analytics.logDevice('open', this.device().information.value ?? {}, 'detail view');
  }
}
