/*
 * Registers the views of pulse devices by name when the module is created: the widget as a class,
 * the page as a function that imports it.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GenericDevicePulseWidgetComponent } from './generic-device-pulse-widget.component';

@NgModule()
export class PulseModule {
  constructor(views: ComponentRegistryService) {
    views.register('generic-device-pulse-widget', GenericDevicePulseWidgetComponent);
    views.registerPage('generic-device-pulse-detail', () => import('./pulse-detail.component'));
  }
}
