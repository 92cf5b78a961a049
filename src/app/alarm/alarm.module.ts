import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { AlarmAreaDetailsComponent } from './alarm-area-details.component';
import { AlarmAreaItemComponent } from './alarm-area-item.component';
import { AlarmAreaWidgetComponent } from './alarm-area-widget.component';

@NgModule()
export class AlarmModule {
  constructor(views: ComponentRegistryService) {
    views.register('alarm-area-item', AlarmAreaItemComponent);
    views.register('alarm-area-details', AlarmAreaDetailsComponent);
    views.register('alarm-area-widget', AlarmAreaWidgetComponent);
  }
}
