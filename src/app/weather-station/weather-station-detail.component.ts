/*
 * Shows a header and, once the station's information is there, a large icon for the sky above the
 * grid of readings. Header and readings get this page itself through `partOf`, instead of single
 * values. The icon is derived from the same information as the readings, so both change together.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { WeatherStationReadingsComponent } from './weather-station-readings.component';
import { weatherIconOf } from './weather-station-sensor';

/** The detail page of a weather station. */
@Component({
  selector: 'ws-weather-station-detail',
  imports: [DetailHeaderComponent, WeatherStationReadingsComponent],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information()) {
      <div class="tn-scroll tn-content">
        <i class="icon-size-9" [class]="icon()"></i>
        <ws-weather-station-readings [partOf]="this" />
      </div>
    }
  `,
  styles: `
    i {
      display: block;
      margin: 0 auto var(--tn-space);

      /* Leaves the room to the values. */
      @container page (max-height: 73rem) {
        margin-bottom: var(--tn-space-s);
        font-size: 4.8rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherStationDetailComponent extends DevicePage {
  /**
   * Without a brightness that can be read as a number, this is the icon ending in `default`, so
   * the page has a picture even then.
   */
  protected readonly icon = computed(() => weatherIconOf(this.information()));
}
