import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Device } from '../../services-api/devices/device';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { ThermostatModeComponent } from '../../thermostat/modes/thermostat-mode.component';

/** The button of one mode. The picker handles its taps, which never change the thermostat itself. */
@Component({
  selector: 'das-device-action-selector-mode-button',
  imports: [RoundButtonComponent, ThermostatModeComponent],
  template: `
    @switch (modeType()) {
      @case ('NORMAL') {
        <tn-round-button
          [icon]="isActive() ? iconActive() : iconInactive()"
          [label]="label()"
          [activated]="isActive()"
          [borderColor]="isActive() ? color() : undefined"
        />
      }
      @case ('THERMOSTAT') {
        <th-mode
          [device]="device() ?? undefined"
          [imageActive]="iconActive()"
          [imageInactive]="iconInactive()"
          [operatingMode]="operatingMode()"
          [isActive]="isActive()"
          [outerStrokeColor]="color()"
          [setActiveOnTap]="false"
          [showsState]="false"
        />
      }
    }
  `,
  host: { '[title]': 'label()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorModeButtonComponent {
  readonly device = input<Device | null>();
  readonly label = input('');
  readonly iconActive = input('');
  readonly iconInactive = input('');
  readonly color = input<string>();
  readonly modeType = input<string>();
  readonly operatingMode = input<string>();
  readonly isActive = input(false);
}
