/*
 * Shows a button for each sensor that has a value, and leads from there to the chart of that
 * value. Two sources meet here: the station's information supplies the values, and the measure
 * service supplies the recorded measures, whose ids the chart page needs. The template waits for
 * both, so nobody can tap a value before its measure can be looked up. A sensor and its measure
 * are matched by the name of the device property.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal, toObservable } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { MeasureService } from '../services-api/measures/measure.service';
import { DeviceView } from '../tavrino/device-views/device-view';
import { FormatUnitPipe, FormatValuePipe } from '../tavrino/format/format-pipes';
import { PopInService } from '../tavrino/services/pop-in.service';
import { GenericSensorDeviceComponent } from './generic-sensor-device.component';
import { WeatherStationFilterPipe } from './weather-station-filter.pipe';
import { WeatherStationSensor } from './weather-station-sensor';

/** All values of a weather station. Each opens its chart. */
@Component({
  selector: 'ws-weather-station-readings',
  imports: [
    FormatUnitPipe,
    FormatValuePipe,
    GenericSensorDeviceComponent,
    TranslatePipe,
    WeatherStationFilterPipe,
  ],
  template: `
    @if (measures() && information(); as information) {
      @for (sensor of sensors | weatherStationFilter: information; track sensor) {
        @let value = information[sensor.valueParameter];
        <button type="button" (tap)="openMeasure(sensor.valueParameter)">
          <tn-generic-sensor-device
            [sensorName]="'WEATHER_STATION.' + sensor.name | translate"
            [sensorValue]="value | formatValue: sensor.valueType"
            [sensorUnit]="value | formatUnit: sensor.valueType"
            [sensorIconSrc]="sensor.iconSrc"
            [rotateIconAngleValue]="sensor.getRotateValueIcon(information)"
            [color]="color()"
          />
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      align-items: start;
      gap: var(--tn-space) var(--tn-space-s);

      /* Short pages show all values too, since people look for nothing below the edge. */
      @container page (min-width: 43rem) and (max-height: 73rem) {
        grid-template-columns: repeat(4, 1fr);
      }

      @container page (min-width: 60rem) and (max-height: 54rem) {
        grid-template-columns: repeat(6, 1fr);
      }
    }

    button {
      padding: 0;
      border-radius: var(--tn-radius-s);
      transition: scale var(--tn-quick);

      &:active {
        scale: 0.94;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WeatherStationReadingsComponent extends DeviceView {
  private readonly measureService = inject(MeasureService);
  private readonly popIn = inject(PopInService);

  /**
   * The same array for all stations; the pipe in the template picks those that this station has.
   */
  protected readonly sensors = WeatherStationSensor.sensors;
  /**
   * Undefined until the service first answers, which keeps the grid empty so long. The `computed`
   * passes on the id alone, so a new device object with the same id doesn't ask for the measures
   * again. With another id, `switchMap` drops the request for the previous station.
   */
  protected readonly measures = toSignal(
    toObservable(computed(() => this.device().id)).pipe(
      switchMap((id) => this.measureService.getDeviceMeasures(id)),
    ),
  );

  /**
   * Takes the sensor's `valueParameter`, such as `windSpeed`, not its name `WIND`, since measures
   * know only the property.
   */
  protected openMeasure(property: string): void {
    // A measure whose information has no value is passed over, as undefined never equals the
    // property.
    const measure = this.measures()?.find(
      ({ information }) => information.value?.devicePropertyName === property,
    );
    // Covers a station without a measure for this property as well as a measure without an id.
    // Either way the user gets a message, and no page is opened.
    if (!measure?.id) return this.popIn.showMessage('MEASURE_NOT_FOUND_WEATHER_STATION', true);
    // The parts are told apart by their position, so a missing group leaves an empty string
    // instead of moving the measure's id forward.
    const place = [this.device().id, this.group()?.id ?? ''];
    void this.tablet.pushDetail('device-measures', [...place, measure.id, this.color()]);
  }
}
