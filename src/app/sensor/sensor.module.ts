import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { WeatherStationItemComponent } from '../weather-station/weather-station-item.component';
import { WeatherStationWidgetComponent } from '../weather-station/weather-station-widget.component';
import { BinaryItemComponent } from './binary-item.component';
import { BinaryWidgetComponent } from './binary-widget.component';
import { GenericSensorItemComponent } from './generic-sensor-item.component';
import { SensorRainWidgetComponent } from './sensor-rain-widget.component';
import { SensorSmokeWidgetComponent } from './sensor-smoke-widget.component';
import { SensorWidgetSkeletonComponent } from './sensor-widget-skeleton.component';

@NgModule()
export class SensorModule {
  constructor(views: ComponentRegistryService) {
    views.register('binary-input-item', BinaryItemComponent);
    views.registerPage('binary-input-detail', () => import('./binary-detail.component'));
    views.register('binary-input-widget', BinaryWidgetComponent);
    views.registerPage('sensor-smoke-detail', () => import('./sensor-smoke-detail.component'));
    views.register('sensor-smoke-widget', SensorSmokeWidgetComponent);
    views.register('generic-sensor-item', GenericSensorItemComponent);
    views.registerPage(
      'generic-sensor-details',
      () => import('./generic-sensor-details.component'),
    );
    views.register('sensor-widget-skeleton', SensorWidgetSkeletonComponent);
    views.register('weather-station-item', WeatherStationItemComponent);
    views.registerPage(
      'weather-station-detail',
      () => import('../weather-station/weather-station-detail.component'),
    );
    views.register('weather-station-widget', WeatherStationWidgetComponent);
    views.register('sensor-rain-widget', SensorRainWidgetComponent);
  }
}
