/*
 * Registers the views of a central by name when Angular creates the module. The zone list is not
 * among them, as it is reached by a route.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { IntrusionCentralContextMenuComponent } from './intrusion-central-context-menu.component';
import { IntrusionCentralItemComponent } from './intrusion-central-item.component';
import { IntrusionCentralWidgetComponent } from './intrusion-central-widget.component';

@NgModule()
export class IntrusionCentralModule {
  constructor(views: ComponentRegistryService) {
    views.register('intrusion-central-item', IntrusionCentralItemComponent);
    // The registered name ends in 'details' but the file in 'detail'; callers need the registered
    // one.
    views.registerPage(
      'intrusion-central-details',
      () => import('./intrusion-central-detail.component'),
    );
    views.register('intrusion-central-context-menu', IntrusionCentralContextMenuComponent);
    views.register('intrusion-central-widget', IntrusionCentralWidgetComponent);
  }
}
