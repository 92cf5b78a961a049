/*
 * Decides what a touch on a thermostat's tile leads to, and tells the template whether there is a
 * temperature to show. Both handlers take the device's information as an argument and choose
 * between an error message, the details page and, in one of them, the context menu. They test the
 * same flags in a different order, so the order of the conditions is part of the behaviour.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { FormatUnitPipe, FormatValuePipe } from '../tavrino/format/format-pipes';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { PopInService } from '../tavrino/services/pop-in.service';
import { ThermostatModeComponent } from './modes/thermostat-mode.component';
import { ThermostatTemperatureComponent } from './thermostat-temperature.component';

/** A thermostat in lists: the room's temperature in the ring of the current mode. */
@Component({
  selector: 'th-item',
  imports: [
    AsyncPipe,
    FormatUnitPipe,
    FormatValuePipe,
    MultilineDirective,
    ThermostatModeComponent,
    ThermostatTemperatureComponent,
    TranslatePipe,
  ],
  templateUrl: './thermostat-item.component.html',
  styleUrl: '../tavrino/device-views/generic/tile.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatItemComponent extends DeviceTile {
  readonly outerStrokeColor = input<string>();

  /**
   * Number.isFinite converts nothing, so 0 counts as a temperature, while null, a string or a
   * missing value doesn't.
   */
  protected readonly hasTemperature = computed(() =>
    Number.isFinite(this.information()?.['temperature']),
  );
  private readonly popIns = inject(PopInService);

  /**
   * With noActionOnClick set, nothing happens here, not even the message about credentials. With
   * the format DONT_USE, the details open in place of the menu.
   */
  protected openContextualMenu(information: DeviceInformation): void {
    if (this.noActionOnClick()) return;
    if (information.isUserCredentialsRequired) this.showErrorPopup();
    else if (information.operatingModeFormat === 'DONT_USE') this.goToDetails();
    else void this.tablet.pushActions('context-menu', [this.device().id]);
  }

  /**
   * The credentials are tested before noActionOnClick, so the message appears even on a tile that
   * otherwise does nothing.
   */
  protected openDetails(information: DeviceInformation): void {
    if (information.isUserCredentialsRequired) this.showErrorPopup();
    else if (!this.noActionOnClick()) this.goToDetails();
  }

  private showErrorPopup(): void {
    this.popIns.showMessage('MIREL.UNSTABLE_DEVICE_MESSAGE');
  }
}
