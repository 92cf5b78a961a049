/*
 * Registers the views of automatic shading by name when the module is created. The detail page is
 * imported on demand, the others come with the module. The page of single fronts is not registered
 * here, as it is reached through its own route.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { WeatherAutomatismsContextMenuComponent } from './weather-automatisms-context-menu.component';
import { WeatherAutomatismsItemComponent } from './weather-automatisms-item.component';
import { WeatherAutomatismsWidgetComponent } from './weather-automatisms-widget.component';

@NgModule()
export class WeatherAutomatismsModule {
  constructor(views: ComponentRegistryService) {
    views.registerPage(
      'weather-automatisms-detail',
      () => import('./weather-automatisms-detail.component'),
    );
    views.register('weather-automatisms-item', WeatherAutomatismsItemComponent);
    views.register('weather-automatisms-context-menu', WeatherAutomatismsContextMenuComponent);
    views.register('weather-automatisms-widget', WeatherAutomatismsWidgetComponent);
  }
}
