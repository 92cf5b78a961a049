/*
 * Puts the forecast widget into the component registry under its name as soon as Angular creates
 * the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { WeatherForecastWidgetComponent } from './weather-forecast-widget.component';

@NgModule()
export class WeatherForecastModule {
  constructor(views: ComponentRegistryService) {
    views.register('weather-forecast-widget', WeatherForecastWidgetComponent);
  }
}
