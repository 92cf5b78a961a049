import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GenericDeviceOnOffDetailComponent } from './generic-device-on-off-detail.component';
import { GenericDeviceOnOffWidgetComponent } from './generic-device-on-off-widget.component';

@NgModule()
export class GenericDeviceOnOffModule {
  constructor(views: ComponentRegistryService) {
    views.register('generic-device-on-off-detail', GenericDeviceOnOffDetailComponent);
    views.register('generic-device-on-off-widget', GenericDeviceOnOffWidgetComponent);
  }
}
