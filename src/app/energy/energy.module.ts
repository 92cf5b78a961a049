import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { EnergyCounterItemComponent } from './energy-counter-item.component';

@NgModule()
export class EnergyModule {
  constructor(views: ComponentRegistryService) {
    views.register('energy-counter-item', EnergyCounterItemComponent);
    views.registerPage('energy-counter-detail', () => import('./energy-counter-detail.component'));
  }
}
