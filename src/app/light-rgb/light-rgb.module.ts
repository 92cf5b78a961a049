import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { LightRgbWithDimmerDetailComponent } from './light-rgb-with-dimmer-detail.component';

/** Lights that are more than a switch. */
@NgModule()
export class LightRgbModule {
  constructor(views: ComponentRegistryService) {
    views.register('light-rgb-with-dimmer-detail', LightRgbWithDimmerDetailComponent);
  }
}
