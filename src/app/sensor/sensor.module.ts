/*
 * Puts the sensor views into the component registry under string keys as soon as the module is
 * created. Items and widgets are handed over as classes and so load together with this module,
 * while the pages are handed over as functions whose dynamic `import()` fetches their code when
 * called.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { BinaryItemComponent } from './binary-item.component';
import { BinaryWidgetComponent } from './binary-widget.component';
import { GenericSensorItemComponent } from './generic-sensor-item.component';
import { SensorRainWidgetComponent } from './sensor-rain-widget.component';
import { SensorSmokeWidgetComponent } from './sensor-smoke-widget.component';
import { SensorWidgetSkeletonComponent } from './sensor-widget-skeleton.component';

@NgModule()
export class SensorModule {
  constructor(views: ComponentRegistryService) {
    views.register('binary-input-item', BinaryItemComponent);
    // The promise resolves to the whole imported module, not to a component class.
    views.registerPage('binary-input-detail', () => import('./binary-detail.component'));
    views.register('binary-input-widget', BinaryWidgetComponent);
    views.registerPage('sensor-smoke-detail', () => import('./sensor-smoke-detail.component'));
    views.register('sensor-smoke-widget', SensorSmokeWidgetComponent);
    views.register('generic-sensor-item', GenericSensorItemComponent);
    // This key ends in `details`, with an s, unlike the two other page keys.
    views.registerPage(
      'generic-sensor-details',
      () => import('./generic-sensor-details.component'),
    );
    views.register('sensor-widget-skeleton', SensorWidgetSkeletonComponent);
    views.register('sensor-rain-widget', SensorRainWidgetComponent);
  }
}
