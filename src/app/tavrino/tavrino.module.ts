/*
 * Fills the `ComponentRegistryService` with views under string keys, as a side effect of creating
 * the module. Views given to `register` are imported statically, so their code comes along with
 * this module. Detail pages go to `registerPage` as functions around a dynamic import, so their
 * code isn't requested until such a function is called. The module declares and exports nothing
 * itself; its whole effect is in the registry.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from './loaders/component-registry.service';
import { DimmerItemSkeletonComponent } from './device-views/dimmer/dimmer-item-skeleton.component';
import { DimmerWidgetSkeletonComponent } from './device-views/dimmer/dimmer-widget-skeleton.component';
import { FavoriteComponent } from './menus/favorite/favorite.component';
import { FavoritesContextMenuComponent } from './menus/favorites-context-menu/favorites-context-menu.component';
import { GenericItemExtendedComponent } from './device-views/generic/generic-item-extended.component';
import { OnOffItemComponent } from './device-views/on-off/on-off-item.component';
import { OnOffWidgetSkeletonComponent } from './device-views/on-off/on-off-widget-skeleton.component';
import { PulseDeviceWidgetSkeletonComponent } from './device-views/pulse/pulse-device-widget-skeleton.component';
import { SwitchWidgetComponent } from './loaders/switch-widget.component';
import { SwitchComponent } from './loaders/switch.component';
import { WidgetLoaderComponent } from './loaders/widget-loader.component';

/** Registers the views that most types of devices share. */
@NgModule()
export class TavrinoModule {
  /**
   * Angular runs this constructor when it instantiates the module, so these keys aren't registered
   * before that.
   */
  constructor(views: ComponentRegistryService) {
    views.register('generic-item', GenericItemExtendedComponent);
    // The arrow function matters: a bare `import()` here would start loading the page during
    // registration. It resolves to the module's exports, not to a class, so picking the component
    // out of them is left to the registry's side.
    views.registerPage(
      'generic-details',
      () => import('./device-views/generic/generic-details-extended.component'),
    );
    views.register('generic-on-off-item', OnOffItemComponent);
    views.registerPage(
      'generic-on-off-details',
      () => import('./device-views/on-off/on-off-detail.component'),
    );
    views.registerPage(
      'generic-pulse-details',
      () => import('./device-views/pulse/generic-pulse-details.component'),
    );
    views.register('generic-dimmer-item', DimmerItemSkeletonComponent);
    views.registerPage(
      'generic-dimmer-details',
      () => import('./device-views/dimmer/dimmer-detail-skeleton.component'),
    );
    views.registerPage(
      'generic-dimmer-on-off-details',
      () => import('./device-views/dimmer/dimmer-on-off-detail-skeleton.component'),
    );
    // This key and `generic-widget-switch` below lead to two different components, so they can't
    // be used interchangeably.
    views.register('generic-switch', SwitchComponent);
    views.register('on-off-widget-skeleton', OnOffWidgetSkeletonComponent);
    views.register('dimmer-widget-skeleton', DimmerWidgetSkeletonComponent);
    views.register('favorite-component', FavoriteComponent);
    views.register('favorite-context-menu', FavoritesContextMenuComponent);
    views.register('pulse-device-widget-skeleton', PulseDeviceWidgetSkeletonComponent);
    views.register('generic-widget-switch', SwitchWidgetComponent);
    views.register('db-widget-loader', WidgetLoaderComponent);
  }
}
