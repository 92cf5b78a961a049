import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { UrlDetailComponent } from './url-detail.component';
import { UrlItemComponent } from './url-item.component';
import { UrlWidgetComponent } from './url-widget.component';

@NgModule()
export class UrlModule {
  constructor(views: ComponentRegistryService) {
    views.register('url-detail', UrlDetailComponent);
    views.register('url-item', UrlItemComponent);
    views.register('url-widget', UrlWidgetComponent);
  }
}
