import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { WeatherStationDetailComponent } from '../weather-station/weather-station-detail.component';
import { WeatherStationItemComponent } from '../weather-station/weather-station-item.component';
import { WeatherStationWidgetComponent } from '../weather-station/weather-station-widget.component';
import { BinaryDetailComponent } from './binary-detail.component';
import { BinaryItemComponent } from './binary-item.component';
import { BinaryWidgetComponent } from './binary-widget.component';
import { GenericSensorDetailsComponent } from './generic-sensor-details.component';
import { GenericSensorItemComponent } from './generic-sensor-item.component';
import { SensorRainWidgetComponent } from './sensor-rain-widget.component';
import { SensorSmokeDetailComponent } from './sensor-smoke-detail.component';
import { SensorSmokeWidgetComponent } from './sensor-smoke-widget.component';
import { SensorWidgetSkeletonComponent } from './sensor-widget-skeleton.component';

@NgModule()
export class SensorModule {
  constructor(views: ComponentRegistryService) {
    views.register('binary-input-item', BinaryItemComponent);
    views.register('binary-input-detail', BinaryDetailComponent);
    views.register('binary-input-widget', BinaryWidgetComponent);
    views.register('sensor-smoke-detail', SensorSmokeDetailComponent);
    views.register('sensor-smoke-widget', SensorSmokeWidgetComponent);
    views.register('generic-sensor-item', GenericSensorItemComponent);
    views.register('generic-sensor-details', GenericSensorDetailsComponent);
    views.register('sensor-widget-skeleton', SensorWidgetSkeletonComponent);
    views.register('weather-station-item', WeatherStationItemComponent);
    views.register('weather-station-detail', WeatherStationDetailComponent);
    views.register('weather-station-widget', WeatherStationWidgetComponent);
    views.register('sensor-rain-widget', SensorRainWidgetComponent);
  }
}
