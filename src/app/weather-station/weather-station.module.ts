/*
 * Registers the views of a weather station by name when Angular creates the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { WeatherStationItemComponent } from './weather-station-item.component';
import { WeatherStationWidgetComponent } from './weather-station-widget.component';

@NgModule()
export class WeatherStationModule {
  constructor(views: ComponentRegistryService) {
    views.register('weather-station-item', WeatherStationItemComponent);
    // Only a function is handed over, so the page's code is fetched when that is called, while
    // tile and widget come with this module.
    views.registerPage(
      'weather-station-detail',
      () => import('./weather-station-detail.component'),
    );
    views.register('weather-station-widget', WeatherStationWidgetComponent);
  }
}
