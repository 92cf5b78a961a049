import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailHeaderComponent } from '../../frames/detail-header/detail-header.component';
import { callCommand } from '../device-command';
import { GenericDetailsExtendedComponent } from '../generic/generic-details-extended.component';
import { SentNotice } from '../sent-notice';
import { DevicePage } from '../device-page';

/** The detail page of a device that takes one command, such as a door opener. */
@Component({
  selector: 'tn-generic-pulse-details',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      @let isOn = !!getValue();
      <tn-generic-details-extended [partOf]="this" [isOn]="isOn" (select)="deviceCommand()">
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericPulseDetailsComponent extends DevicePage {
  /** Name of a method of `Device`. */
  readonly commandFunction = input<string>();

  /** Texts below the button: after a command, and otherwise. */
  readonly textPulseCommandOn = input<string>();
  readonly textPulseCommandOff = input<string>();
  /** Name of the field whose text replaces `textPulseCommandOff`. */
  readonly textPulseCommandOffValueFromServer = input('');

  protected readonly notice = new SentNotice(6000);

  protected deviceCommand(): void {
    this.notice.show(callCommand(this.device(), this.commandFunction()));
    this.log('open', 'detail view');
  }
}
