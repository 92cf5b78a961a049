/*
 * Makes the fan's views known to the registry under their names, as a side effect of creating the
 * module. Tile and widget are imported directly, the detail page when it is needed.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { VentilationItemComponent } from './ventilation-item.component';
import { VentilationWidgetComponent } from './ventilation-widget.component';

@NgModule()
export class VentilationModule {
  constructor(views: ComponentRegistryService) {
    views.register('ventilation-item', VentilationItemComponent);
    views.registerPage('ventilation-detail', () => import('./ventilation-detail.component'));
    views.register('ventilation-widget', VentilationWidgetComponent);
  }
}
