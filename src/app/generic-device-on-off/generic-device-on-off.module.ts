import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GenericDeviceOnOffWidgetComponent } from './generic-device-on-off-widget.component';

@NgModule()
export class GenericDeviceOnOffModule {
  constructor(views: ComponentRegistryService) {
    views.registerPage(
      'generic-device-on-off-detail',
      () => import('./generic-device-on-off-detail.component'),
    );
    views.register('generic-device-on-off-widget', GenericDeviceOnOffWidgetComponent);
  }
}
