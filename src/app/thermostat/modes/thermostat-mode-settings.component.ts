/*
 * Lets the user pick a mode and edit the default setpoint that the thermostat holds for it. The
 * route supplies the device's id and the colour, and the device supplies its information as a
 * signal. The picked mode exists only in `selectedMode`; together with the information it
 * determines the setpoint shown, which therefore follows both taps and new data. An edited
 * setpoint goes straight to the device with the picked mode, and this class keeps no copy of it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceService } from '../../services-api/devices/device.service';
import { OPERATING_MODE } from '../../services-api/devices/enums';
import { indexOfOperatingMode } from '../../services-api/devices/thermostat-information';
import { ContextMenuSkeletonModalComponent } from '../../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { DeviceContentComponent } from '../../tavrino/frames/device-content/device-content.component';
import { ThermostatModeComponent } from './thermostat-mode.component';
import { modeIcon, modesOf } from './thermostat-modes';
import { ThermostatSetpointComponent } from '../thermostat-setpoint.component';

/** The page for the setpoint of each mode. Selecting a mode here doesn't activate it. */
@Component({
  selector: 'th-mode-settings',
  imports: [
    ContextMenuSkeletonModalComponent,
    DeviceContentComponent,
    ThermostatModeComponent,
    ThermostatSetpointComponent,
    TranslatePipe,
  ],
  template: `
    <tn-context-menu-skeleton-modal [title]="'THERMOSTATS.MODE_SETTINGS' | translate">
      <tn-device-content [device]="device">
        @if (information(); as information) {
          <section class="tn-card tn-choices">
            @for (mode of modes; track mode) {
              <th-mode
                captioned
                [operatingMode]="mode"
                [isActive]="mode === selectedMode()"
                [outerStrokeColor]="color"
                [imageActive]="modeIcon(mode)"
                [imageInactive]="modeIcon(mode) + ' icon-disable'"
                (onTap)="selectedMode.set(mode)"
              />
            }
          </section>
          <section class="tn-card setpoint">
            <i class="icon-size-7" [class]="modeIcon(selectedMode())" [style.color]="color"></i>
            <th-setpoint
              [label]="selectedMode()"
              [celsius]="getDefaultTemperatureSetpoint()"
              (celsiusChange)="device.setDefaultTemperatureSetpoint(selectedMode(), $event)"
            />
          </section>
          @if (information.heatingCoolingMode; as season) {
            <p class="tn-hint">{{ 'THERMOSTATS.MODE_SETTINGS_' + season | translate }}</p>
          }
        }
      </tn-device-content>
    </tn-context-menu-skeleton-modal>
  `,
  styles:
    '.setpoint { display: grid; justify-items: center; gap: var(--tn-space); padding-block: var(--tn-space-l) }',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatModeSettingsComponent {
  /**
   * A snapshot is read once, so later changes of the route's parameters don't reach this instance.
   */
  private readonly params = inject(ActivatedRoute).snapshot.params;
  protected readonly color: string | undefined = this.params['color'];
  /**
   * The id has to belong to a device that the service can return, because the next field reads
   * `information` from it immediately. For the same reason, these fields must stay in this order.
   */
  protected readonly device = inject(DeviceService).get(this.params['deviceId'])!;
  /**
   * `requireSync` makes `toSignal` throw unless the observable emits during subscription. In
   * return, the signal has a real value from the start, which the initial choice of `selectedMode`
   * relies on.
   */
  protected readonly information = toSignal(this.device.information, { requireSync: true });

  /**
   * Called without a thermostat, `modesOf` returns the modes of ordinary thermostats, not those of
   * tado.
   */
  protected readonly modes = modesOf();
  protected readonly modeIcon = modeIcon;
  /**
   * Starts with the thermostat's current mode, or with COMFORT if that mode is unknown or not
   * among `modes`. The expression runs only once, so a mode change on the device doesn't move the
   * user's selection while they are editing.
   */
  protected readonly selectedMode = signal<OPERATING_MODE>(
    this.modes.find((mode) => mode === this.information()?.operatingMode) ?? 'COMFORT',
  );

  /**
   * Heating and cooling have separate lists of setpoints, so the same mode can have two. With
   * HEATING active and ECONOMY selected, for example, the result is the entry of the heating list
   * at the index of ECONOMY. Without a season there is no list to choose from, and the result is
   * undefined.
   */
  protected readonly getDefaultTemperatureSetpoint = computed(() => {
    const information = this.information();
    if (!information?.heatingCoolingMode) return undefined;
    const setpoints = {
      HEATING: information.defaultTemperatureSetpointsHeating,
      COOLING: information.defaultTemperatureSetpointsCooling,
    }[information.heatingCoolingMode];
    // The lists are ordered by mode, so the index must come from `indexOfOperatingMode`, not from
    // the position in `modes`. A season other than these two, or an absent list, gives undefined.
    return setpoints?.[indexOfOperatingMode(this.selectedMode())];
  });
}
