/*
 * Shows a thermostat's name and a button for each mode that `modesOf` returns, or nothing while
 * there is no information. The buttons get this menu as `partOf`, through which they find the
 * device and switch it themselves, so the menu handles no taps. Unlike `ThermostatModesComponent`,
 * it keeps the configured order and doesn't consult `hasModeChoice`.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DeviceView } from '../tavrino/device-views/device-view';
import { ContextMenuSkeletonComponent } from '../tavrino/frames/context-menu-skeleton/context-menu-skeleton.component';
import { ThermostatModeComponent } from './modes/thermostat-mode.component';
import { modeIcon, modesOf } from './modes/thermostat-modes';

/** The menu for a thermostat's mode. */
@Component({
  selector: 'th-context-menu',
  imports: [ContextMenuSkeletonComponent, ThermostatModeComponent],
  template: `
    @if (information(); as information) {
      <tn-context-menu-skeleton [label]="information.itemName">
        <h2 class="content tn-sheet-title">{{ information.itemName }}</h2>
        <div class="buttons tn-choices">
          @for (mode of modesOf(information); track mode) {
            @let icon = modeIcon(mode);
            <th-mode
              captioned
              radius="34"
              [partOf]="this"
              [operatingMode]="mode"
              [isActive]="mode === information.operatingMode"
              [outerStrokeColor]="outerStrokeColor()"
              [imageActive]="icon"
              [imageInactive]="icon + ' icon-disable'"
            />
          }
        </div>
      </tn-context-menu-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatContextMenuComponent extends DeviceView {
  readonly outerStrokeColor = input<string>();

  /**
   * A template reaches only members of its class, so the imported functions have to be fields.
   */
  protected readonly modeIcon = modeIcon;
  protected readonly modesOf = modesOf;
}
