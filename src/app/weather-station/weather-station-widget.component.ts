/*
 * Shows a station on the dashboard as a row of captioned icons that can be swiped or wraps,
 * depending on pointer and width. As soon as there is information, the pipe picks the sensors that
 * have a value, and the template formats value and unit from the sensor's value type. Unlike on
 * the detail page, the values are no buttons and no measures are loaded. The name of a sensor
 * isn't visible here, so it is given to screen readers as the label of its icon. The row itself
 * can take the focus, which lets the keyboard scroll it.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { FormatUnitPipe, FormatValuePipe } from '../tavrino/format/format-pipes';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { WeatherStationFilterPipe } from './weather-station-filter.pipe';
import { WeatherStationSensor, weatherIconOf } from './weather-station-sensor';

/** The dashboard widget of a weather station: an icon for the sky, and all values. */
@Component({
  selector: 'ss-weather-station-widget',
  imports: [
    FormatUnitPipe,
    FormatValuePipe,
    GenericWidgetSkeletonComponent,
    TranslatePipe,
    WeatherStationFilterPipe,
  ],
  template: `
    @if (information(); as information) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <div class="readings" tabindex="0" role="group" [attr.aria-label]="information.itemName">
          @if (information['luminosity']) {
            <i class="icon-size-7" [class]="icon()"></i>
          }
          @for (sensor of sensors | weatherStationFilter: information; track sensor) {
            @let value = information[sensor.valueParameter];
            <div class="tn-captioned">
              <div
                class="tn-disc"
                role="img"
                [style.--tn-ring]="color()"
                [attr.aria-label]="'WEATHER_STATION.' + sensor.name | translate"
              >
                <i
                  class="icon-size-3"
                  [class]="sensor.iconSrc"
                  [style.rotate.deg]="sensor.getRotateValueIcon(information)"
                ></i>
              </div>
              <b
                >{{ value | formatValue: sensor.valueType
                }}{{ value | formatUnit: sensor.valueType }}</b
              >
            </div>
          }
        </div>
      </tn-generic-widget-skeleton>
    }
  `,
  styles: `
    .readings {
      display: flex;
      flex: 1;
      align-items: center;
      gap: 0.6rem;
      overflow-x: auto;
      scrollbar-width: none;

      /* With a mouse, the row wraps, since it can't be swiped. On tablets the card has room for several rows. */
      @media (pointer: fine), (min-width: 604px) {
        flex-wrap: wrap;
        justify-content: center;
        --least: 0%;
      }

      /* Centred, without cutting off the left side. */
      @media (max-width: 603px) and (pointer: coarse) {
        > :first-child {
          margin-left: auto;
        }

        > :last-child {
          margin-right: auto;
        }
      }

      > * {
        flex: none;
        /* Values are partly cut off at the edge, to show that there are more. */
        min-width: max(8rem, var(--least, 27%));
      }
    }

    .tn-captioned {
      gap: var(--tn-space-xs);
      font-size: var(--tn-text-s);
      white-space: nowrap;
    }

    .tn-disc {
      width: 4.8rem;
      height: 4.8rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherStationWidgetComponent extends DeviceWidget {
  /**
   * A template can't read a static member of an imported class, so the list is made a field. It
   * holds all sensors, and since its objects stay the same, `track sensor` keeps the elements when
   * only values change.
   */
  protected readonly sensors = WeatherStationSensor.sensors;
  /**
   * The template leaves this icon out if the station reports no `luminosity`. The picture ending
   * in `default` therefore remains for a brightness that can't be read as a number. Rain counts as
   * soon as `isRaining` is truthy: 1000 lux gives `greyCloud-sun` when dry and `blackCloud-rain`
   * when raining.
   */
  protected readonly icon = computed(() => weatherIconOf(this.information()));
}
