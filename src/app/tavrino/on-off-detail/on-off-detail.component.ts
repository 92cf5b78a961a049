/*
 * Shows a device's header and a large button that switches it. The parent says through inputs
 * which operations switch it and where its state is found. Both the look of the button and the
 * operation sent on a tap come from getValue, applied to the same information.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { Device } from '../../services-api/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { Group } from '../../services-api/group';
import { DetailHeaderComponent } from '../detail-header/detail-header.component';
import { callCommand } from '../device-command';
import { GenericDetailsExtendedComponent } from '../generic-details-extended/generic-details-extended.component';

/** The detail page of a device that is switched on and off. */
@Component({
  selector: 'tn-on-off-detail',
  imports: [AsyncPipe, DetailHeaderComponent, GenericDetailsExtendedComponent],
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
        (select)="setState(information)"
      />
    }
  `,
  styles: ':host { display: flex; flex: 1; flex-direction: column; min-height: 0 }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnOffDetailComponent {
  /**
   * The header is drawn at once, while the button waits for the device's information.
   */
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  /** Names of `Device` operations. */
  readonly functionOn = input<string>();
  /**
   * Called when the device is on, so it must name the operation that switches it off.
   */
  readonly functionOff = input<string>();
  /** The field that holds the state; without one, `value` is the state. */
  readonly valueParameter = input<string>();
  /**
   * Ignored as soon as valueParameter names a field.
   */
  readonly value = input<unknown>();

  readonly color = input<string>();
  readonly innerGradientColorOn = input<string>();
  readonly borderColorOn = input<string>();
  readonly borderColorOff = input<string>();

  constructor(private readonly analytics: FirebaseAnalyticsService) {}

  /**
   * The state is on for anything truthy. With valueParameter 'isOn', an isOn of true gives true,
   * and a missing field gives false; a text such as 'off' would count as on.
   */
  protected getValue(information: DeviceInformation): boolean {
    const field = this.valueParameter();
    return !!(field ? information[field] : this.value());
  }

  /**
   * Takes the information that the button was drawn from, so a tap sends the opposite of what the
   * user sees: if it shows on, functionOff is used.
   */
  protected setState(information: DeviceInformation): void {
    const operation = this.getValue(information) ? this.functionOff() : this.functionOn();
    // Logged before the command is called. If no name was given, the log gets an empty text and
    // callCommand gets undefined.
    this.analytics.logDevice(operation ?? '', information, 'detail view');
    callCommand(this.device(), operation);
  }
}
