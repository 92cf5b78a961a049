/*
 * Registers the view for feature widgets under a string key when the module is instantiated, so
 * that it can be found without importing it.
 */
import { NgModule } from '@angular/core';
import { FavoriteFeatureItemComponent } from '../tavrino/icons/favorite-feature-item.component';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';

@NgModule()
export class DashboardModule {
  constructor(views: ComponentRegistryService) {
    views.register('fv-feature-widget-component', FavoriteFeatureItemComponent);
  }
}
