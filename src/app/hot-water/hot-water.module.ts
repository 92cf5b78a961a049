/*
 * Makes the views of the hot water known to the registry by name. Nothing is registered until
 * Angular creates the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { HotWaterContextMenuComponent } from './hot-water-context-menu.component';
import { HotWaterItemComponent } from './hot-water-item.component';
import { HotWaterWidgetComponent } from './hot-water-widget.component';

@NgModule()
export class HotWaterModule {
  constructor(views: ComponentRegistryService) {
    views.register('hot-water-item', HotWaterItemComponent);
    // Passed as a function, so the page's code is loaded on demand, while the other views come
    // with the module.
    views.registerPage('hot-water-detail', () => import('./hot-water-detail.component'));
    views.register('hot-water-widget', HotWaterWidgetComponent);
    views.register('hot-water-context-menu', HotWaterContextMenuComponent);
  }
}
