/*
 * Combines two independent controls of the same device: a button for presence and the tile for the
 * fronts. The button's look follows isPresent from the information, and knows('isPresent') tells a
 * real "away" from a state that hasn't been reported. The tile gets this widget as its partOf and
 * handles its own taps, so that togglePresence deals with presence alone.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { WeatherAutomatismsItemComponent } from './weather-automatisms-item.component';

/** The dashboard widget of automatic shading: the tile for its fronts, and a switch for presence. */
@Component({
  selector: 'tn-weather-automatism-widget',
  imports: [
    GenericWidgetSkeletonComponent,
    RoundButtonComponent,
    TranslatePipe,
    WeatherAutomatismsItemComponent,
  ],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="tn-choices">
          <tn-round-button
            size="large"
            [icon]="
              information.isPresent
                ? 'tn-icon-interface-presence-inside'
                : 'tn-icon-interface-presence-away icon-disable'
            "
            [label]="'SHADING.PRESENCE' | translate"
            [activated]="!!information.isPresent"
            [unknown]="!knows('isPresent')"
            [borderColor]="borderColorOn()"
            (action)="togglePresence()"
          />
          <wa-weather-automatisms-item [partOf]="this" [color]="borderColorOn()" />
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: '.tn-choices { align-items: center }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherAutomatismsWidgetComponent extends DeviceWidget {
  /**
   * Sends the opposite of the last known presence. If isPresent is missing, it counts as away, so
   * a tap on a button shown as unknown activates presence.
   */
  protected togglePresence(): void {
    const device = this.device();
    void (this.information()?.isPresent ? device.activateAbsence() : device.activatePresence());
  }
}
