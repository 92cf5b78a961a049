/*
 * Fills the generic extended tile for a weather station. Brightness and rain choose the icon, and
 * the translated name of that icon becomes the text for the state, so picture and text can't
 * contradict each other. The two colours are only passed on.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { iconNameKey } from '../tavrino/icons/icon-model';
import { weatherIconOf } from './weather-station-sensor';

/** The tile of a weather station, with an icon for the sky. */
@Component({
  selector: 'ws-weather-station-item',
  imports: [GenericItemExtendedComponent, TranslatePipe],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [icon]="icon()"
      [state]="iconNameKey(icon()) | translate"
      [borderColor]="borderColor()"
      [innerGradientColor]="innerGradientColor()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherStationItemComponent extends DeviceTile {
  readonly borderColor = input<string>();
  readonly innerGradientColor = input<string>();

  /**
   * A template reaches only members of its class, so the imported function has to become one.
   */
  protected readonly iconNameKey = iconNameKey;
  /**
   * For example, a `luminosity` of 30000 without rain gives the icon ending in `cloud-sun`.
   */
  protected readonly icon = computed(() => weatherIconOf(this.information()));
}
