/*
 * Registers the widget's component under its name as a side effect of the constructor, when
 * Angular creates the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { DeviceMeasuresWidgetComponent } from './widget/device-measures-widget.component';

@NgModule()
export class DeviceMeasuresModule {
  constructor(views: ComponentRegistryService) {
    views.register('device-measures-widget', DeviceMeasuresWidgetComponent);
  }
}
