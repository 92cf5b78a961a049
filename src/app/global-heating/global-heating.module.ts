import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GlobalHeatingItemComponent } from './global-heating-item.component';
import { GlobalHeatingControlWidgetComponent } from './global-heating-widget.component';

@NgModule()
export class GlobalHeatingModule {
  constructor(views: ComponentRegistryService) {
    views.register('global-heating-item', GlobalHeatingItemComponent);
    views.registerPage('global-heating-detail', () => import('./global-heating-detail.component'));
    views.register('global-heating-widget', GlobalHeatingControlWidgetComponent);
  }
}
