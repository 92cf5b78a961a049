/*
 * Shows a row of mode rings, of which the active one contains the temperature. The list of rings
 * is computed from the device's information, and the template compares each ring's mode with the
 * current one to decide which is active. Since the temperature is displayed only in the active
 * ring, the list has to contain an entry equal to the current mode, even if that mode is null.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { ThermostatModeComponent } from './modes/thermostat-mode.component';
import { hasModeChoice, modeIcon, modesOf, presenceOf } from './modes/thermostat-modes';
import { ThermostatTemperatureComponent } from './thermostat-temperature.component';

/** A thermostat's modes on the dashboard, with the room's temperature in the current one. */
@Component({
  selector: 'th-thermostat-widget',
  imports: [
    GenericWidgetSkeletonComponent,
    ThermostatModeComponent,
    ThermostatTemperatureComponent,
    TranslatePipe,
  ],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="tn-choices">
          @if (presenceOf(information); as presence) {
            <span class="presence" role="img" [attr.aria-label]="presence.text | translate">
              <i class="icon-size-3" [class]="presence.icon"></i>
            </span>
          }
          @for (button of buttons(); track button.mode) {
            @let isActive = button.mode === information.operatingMode;
            <th-mode
              radius="40"
              [partOf]="this"
              [operatingMode]="button.mode"
              [outerStrokeColor]="borderColorOn()"
              [isActive]="isActive"
              [clickable]="!!button.mode"
              [displayContent]="isActive"
              [imageInactive]="button.icon + ' icon-disable'"
            >
              <th-temperature class="temperature-value" [celsius]="information['temperature']" />
            </th-mode>
          }
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    .tn-choices {
      align-items: center;
    }

    .presence {
      flex: none;
      padding: var(--tn-space-s) var(--tn-space-m) var(--tn-space-s) 0;
      border-right: 1px solid var(--tn-line);
      line-height: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatWidgetComponent extends DeviceWidget {
  /**
   * Templates reach only members of the class, so the imported function is made one.
   */
  protected readonly presenceOf = presenceOf;
  /**
   * The modes are also the keys for tracking in the template, so no mode may occur twice.
   */
  protected readonly buttons = computed(() => {
    // The empty object stands in until there is information; the template renders nothing until
    // then.
    const information = this.information() ?? {};
    // Without a choice, the one ring is that of the current mode, so it is active and shows the
    // temperature.
    if (!hasModeChoice(information)) return [{ mode: information.operatingMode, icon: '' }];
    // With four modes and a current mode of null, the result has five entries: the null one first,
    // which is active but not clickable, then the four.
    const modes = modesOf(information).map((mode) => ({ mode, icon: modeIcon(mode) }));
    // The temperature needs a place of its own if the mode is unknown
    return information.operatingMode === null ? [{ mode: null, icon: '' }, ...modes] : modes;
  });
}
