import { NgModule } from '@angular/core';
import { ComponentRegistryService } from './component-registry.service';
import { DimmerDetailSkeletonComponent } from './dimmer-detail-skeleton/dimmer-detail-skeleton.component';
import { DimmerItemSkeletonComponent } from './dimmer-item-skeleton/dimmer-item-skeleton.component';
import { DimmerOnOffDetailSkeletonComponent } from './dimmer-on-off-detail-skeleton/dimmer-on-off-detail-skeleton.component';
import { DimmerWidgetSkeletonComponent } from './dimmer-widget-skeleton/dimmer-widget-skeleton.component';
import { FavoriteComponent } from './favorite-component/favorite.component';
import { FavoritesContextMenuComponent } from './favorites-context-menu/favorites-context-menu.component';
import { GenericDetailsExtendedComponent } from './generic-details-extended/generic-details-extended.component';
import { GenericItemExtendedComponent } from './generic-item-extended/generic-item-extended.component';
import { GenericPulseDetailsComponent } from './generic-pulse-details/generic-pulse-details.component';
import { OnOffDetailComponent } from './on-off-detail/on-off-detail.component';
import { OnOffItemComponent } from './on-off-item/on-off-item.component';
import { OnOffWidgetSkeletonComponent } from './on-off-widget-skeleton/on-off-widget-skeleton.component';
import { PulseDeviceWidgetSkeletonComponent } from './pulse-device-widget-skeleton/pulse-device-widget-skeleton.component';
import { SwitchWidgetComponent } from './switch-widget/switch-widget.component';
import { SwitchComponent } from './switch/switch.component';
import { WidgetLoaderComponent } from './widget-loader/widget-loader.component';

/** The views that most types of devices use. */
@NgModule()
export class TavrinoModule {
  constructor(views: ComponentRegistryService) {
    views.register('generic-item', GenericItemExtendedComponent);
    views.register('generic-details', GenericDetailsExtendedComponent);
    views.register('generic-on-off-item', OnOffItemComponent);
    views.register('generic-on-off-details', OnOffDetailComponent);
    views.register('generic-pulse-details', GenericPulseDetailsComponent);
    views.register('generic-dimmer-item', DimmerItemSkeletonComponent);
    views.register('generic-dimmer-details', DimmerDetailSkeletonComponent);
    views.register('generic-dimmer-on-off-details', DimmerOnOffDetailSkeletonComponent);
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
