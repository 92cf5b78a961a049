import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GenericDevicePulseWidgetComponent } from './generic-device-pulse-widget.component';
import { PulseDetailComponent } from './pulse-detail.component';

@NgModule()
export class PulseModule {
  constructor(views: ComponentRegistryService) {
    views.register('generic-device-pulse-widget', GenericDevicePulseWidgetComponent);
    views.register('generic-device-pulse-detail', PulseDetailComponent);
  }
}
