/*
 * Registers the widget, tile and page of a scene by name when Angular creates the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { KnxSceneItemComponent } from './knx-scene-item.component';
import { KnxWidgetComponent } from './knx-widget.component';

@NgModule()
export class KnxSceneModule {
  constructor(views: ComponentRegistryService) {
    views.register('knx-scene-widget', KnxWidgetComponent);
    views.register('knx-scene-item', KnxSceneItemComponent);
    // Imported on demand, so the page's code stays out of the module.
    views.registerPage('knx-scene-detail', () => import('./knx-scene-detail.component'));
  }
}
