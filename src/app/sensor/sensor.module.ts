import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GenericSensorDetailsComponent } from './generic-sensor-details.component';
import { SensorWidgetSkeletonComponent } from './sensor-widget-skeleton.component';

@NgModule()
export class SensorModule {
  constructor(views: ComponentRegistryService) {
    views.register('generic-sensor-details', GenericSensorDetailsComponent);
    views.register('sensor-widget-skeleton', SensorWidgetSkeletonComponent);
  }
}
