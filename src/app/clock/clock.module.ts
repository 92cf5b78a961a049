/*
 * Makes the clock available under the key 'clock-widget' as soon as the module is instantiated,
 * since its constructor does the registering.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { ClockWidgetComponent } from './clock-widget.component';

@NgModule()
export class ClockModule {
  constructor(views: ComponentRegistryService) {
    views.register('clock-widget', ClockWidgetComponent);
  }
}
