/*
 * Registers the views of an alarm area by name when Angular creates the module, since the
 * constructor does the work.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { AlarmAreaItemComponent } from './alarm-area-item.component';
import { AlarmAreaWidgetComponent } from './alarm-area-widget.component';

@NgModule()
export class AlarmModule {
  constructor(views: ComponentRegistryService) {
    views.register('alarm-area-item', AlarmAreaItemComponent);
    // Passed as a function, so that the code of the page is loaded only when that function is
    // called.
    views.registerPage('alarm-area-details', () => import('./alarm-area-details.component'));
    views.register('alarm-area-widget', AlarmAreaWidgetComponent);
  }
}
