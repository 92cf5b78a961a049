/*
 * Registers the views of web requests by name as soon as Angular creates the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { UrlItemComponent } from './url-item.component';
import { UrlWidgetComponent } from './url-widget.component';

@NgModule()
export class UrlModule {
  constructor(views: ComponentRegistryService) {
    // The page is imported only when this function is called, while the tile and widget are
    // bundled with the module.
    views.registerPage('url-detail', () => import('./url-detail.component'));
    views.register('url-item', UrlItemComponent);
    views.register('url-widget', UrlWidgetComponent);
  }
}
