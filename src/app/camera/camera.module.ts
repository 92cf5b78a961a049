/*
 * Registers the camera widget as a class and the camera page as an import function when the module
 * is created.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { CameraWidgetComponent } from './camera-widget.component';

@NgModule()
export class CameraModule {
  constructor(views: ComponentRegistryService) {
    views.register('camera-widget', CameraWidgetComponent);
    views.registerPage('camera-detail', () => import('./camera-detail.component'));
  }
}
