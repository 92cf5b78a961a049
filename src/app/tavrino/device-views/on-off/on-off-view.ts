import { Directive, inject, input } from '@angular/core';
import { FirebaseAnalyticsService } from '../../../firebase-analytics.service';
import { Device } from '../../../services-api/devices/device';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { callCommand } from '../device-command';

/** What the tile, the widget and the page of a device that is on or off share. The theme gives the inputs. */
@Directive()
export abstract class OnOffView {
  /** Names of `Device` operations. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();
  /** The field that holds the state; without one, `value` is the state. */
  readonly valueParameter = input<string>();
  readonly value = input<unknown>();

  readonly borderColorOn = input<string>();
  readonly borderColorOff = input<string>();

  protected readonly analytics = inject(FirebaseAnalyticsService);

  protected getValue(information: DeviceInformation): boolean {
    const field = this.valueParameter();
    return !!(field ? information[field] : this.value());
  }

  /** Switches the device over, as it is now: a second tap may be quicker than the screen. */
  protected setState(device: Device, origin?: string): void {
    const information = device.information.value!;
    const operation = this.getValue(information) ? this.functionOff() : this.functionOn();
    this.analytics.logDevice(operation ?? '', information, origin);
    callCommand(device, operation);
  }
}
