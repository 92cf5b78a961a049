import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GenericDeviceDetailComponent } from './generic-device-detail.component';
import { GenericDeviceWidgetComponent } from './generic-device-widget.component';

@NgModule()
export class GenericDeviceModule {
  constructor(views: ComponentRegistryService) {
    views.register('generic-device-detail', GenericDeviceDetailComponent);
    views.register('generic-device-widget', GenericDeviceWidgetComponent);
  }
}
