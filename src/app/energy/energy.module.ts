import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { EnergyCounterDetailComponent } from './energy-counter-detail.component';
import { EnergyCounterItemComponent } from './energy-counter-item.component';

@NgModule()
export class EnergyModule {
  constructor(views: ComponentRegistryService) {
    views.register('energy-counter-item', EnergyCounterItemComponent);
    views.register('energy-counter-detail', EnergyCounterDetailComponent);
  }
}
