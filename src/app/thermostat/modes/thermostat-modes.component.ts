/*
 * Offers the modes of one thermostat as buttons and reports taps through `modeSelectorEvent`. Each
 * button receives this component as `partOf`, finds the device through it and switches the mode
 * itself; only then does its `onTap` lead to the event here. The tap is kept from bubbling, since
 * the host would otherwise emit false right after the mode.
 */
import { ChangeDetectionStrategy, Component, computed, output } from '@angular/core';
import { OPERATING_MODE } from '../../services-api/devices/enums';
import { DeviceView } from '../../tavrino/device-views/device-view';
import { ThermostatModeComponent } from './thermostat-mode.component';
import { hasModeChoice, modeIcon, modesOf } from './thermostat-modes';

/** Buttons for a thermostat's modes, from the coldest to the warmest. */
@Component({
  selector: 'th-modes',
  imports: [ThermostatModeComponent],
  template: `
    @for (mode of modes(); track mode) {
      @let icon = modeIcon(mode);
      <th-mode
        captioned
        [partOf]="this"
        [operatingMode]="mode"
        [isActive]="mode === information()?.operatingMode"
        [outerStrokeColor]="color()"
        [imageActive]="icon"
        [imageInactive]="icon + ' icon-disable'"
        (onTap)="modeSelectorEvent.emit(mode)"
        (tap)="$event.stopPropagation()"
      />
    }
  `,
  host: { class: 'tn-choices', '(tap)': 'modeSelectorEvent.emit(false)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatModesComponent extends DeviceView {
  /** Emits the chosen mode, or false for a tap beside the buttons. */
  readonly modeSelectorEvent = output<OPERATING_MODE | false>();

  protected readonly modeIcon = modeIcon;
  /**
   * `filter` returns a new array, so `reverse` doesn't disturb the shared configuration. If the
   * thermostat offers no choice, only its current mode remains. While there is no information, the
   * empty object counts as an ordinary thermostat with a choice, so all of its modes appear.
   */
  protected readonly modes = computed(() => {
    const information = this.information() ?? {};
    return modesOf(information)
      .filter((mode) => hasModeChoice(information) || mode === information.operatingMode)
      .reverse();
  });
}
