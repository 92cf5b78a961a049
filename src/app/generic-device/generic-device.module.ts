import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GenericDeviceWidgetComponent } from './generic-device-widget.component';

@NgModule()
export class GenericDeviceModule {
  constructor(views: ComponentRegistryService) {
    views.registerPage('generic-device-detail', () => import('./generic-device-detail.component'));
    views.register('generic-device-widget', GenericDeviceWidgetComponent);
  }
}
