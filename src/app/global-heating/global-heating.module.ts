import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GlobalHeatingDetailComponent } from './global-heating-detail.component';
import { GlobalHeatingItemComponent } from './global-heating-item.component';
import { GlobalHeatingControlWidgetComponent } from './global-heating-widget.component';

@NgModule()
export class GlobalHeatingModule {
  constructor(views: ComponentRegistryService) {
    views.register('global-heating-item', GlobalHeatingItemComponent);
    views.register('global-heating-detail', GlobalHeatingDetailComponent);
    views.register('global-heating-widget', GlobalHeatingControlWidgetComponent);
  }
}
