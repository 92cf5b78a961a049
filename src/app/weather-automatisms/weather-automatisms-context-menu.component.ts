/*
 * Offers two buttons, off and on, that send one command for all fronts whatever their present
 * state. This makes the menu fit for fronts that differ, where a plain toggle could not tell which
 * way the user wants to go. Both buttons end in switchAll.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DeviceView } from '../tavrino/device-views/device-view';
import { ContextMenuSkeletonComponent } from '../tavrino/frames/context-menu-skeleton/context-menu-skeleton.component';

/** The menu for activating or deactivating all fronts. */
@Component({
  selector: 'wa-weather-automatisms-context-menu',
  imports: [ContextMenuSkeletonComponent, RoundButtonComponent, TranslatePipe],
  template: `
    <tn-context-menu-skeleton [label]="information()?.itemName">
      <h2 class="content tn-sheet-title">{{ information()?.itemName }}</h2>
      <div class="buttons tn-choices">
        @for (on of [false, true]; track on) {
          @let label = (on ? 'SHADING.ALL_ON' : 'SHADING.ALL_OFF') | translate;
          <div class="tn-captioned">
            <tn-round-button
              [class.ringed]="on"
              [deviceId]="device().id"
              [icon]="on ? 'iconOn' : 'iconOff'"
              [label]="label"
              [borderColor]="color()"
              (action)="switchAll(on)"
            />
            <span aria-hidden="true">{{ label }}</span>
          </div>
        }
      </div>
    </tn-context-menu-skeleton>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherAutomatismsContextMenuComponent extends DeviceView {
  protected switchAll(on: boolean): void {
    const device = this.device();
    // The choice comes from the button and not from the device's state, so pressing the same
    // button twice asks for the same result.
    void (on ? device.activateAllShadingFronts() : device.deactivateAllShadingFronts());
    // Doesn't wait for the command, so the menu's closing says nothing about its success.
    void this.tablet.popSettings();
  }
}
