/*
 * Makes the light views available under string keys as a side effect of creating the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { LightRgbDimmerWidgetComponent } from './light-rgb-dimmer-widget.component';
import { LightRgbWithDimmerItemComponent } from './light-rgb-with-dimmer-item.component';

/** Views of lights that can be dimmed or have colours. */
@NgModule()
export class LightRgbModule {
  constructor(views: ComponentRegistryService) {
    // The page is passed as an import function, so its code can load on demand, while the widget
    // and the tile below are imported with this module.
    views.registerPage(
      'light-rgb-with-dimmer-detail',
      () => import('./light-rgb-with-dimmer-detail.component'),
    );
    views.register('light-rgb-dimmer-widget', LightRgbDimmerWidgetComponent);
    views.register('light-rgb-with-dimmer-item', LightRgbWithDimmerItemComponent);
  }
}
