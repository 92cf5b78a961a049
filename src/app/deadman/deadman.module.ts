/*
 * Makes the views of hold-to-run drives known to the component registry, under string keys, when
 * Angular constructs the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { DeadmanContextMenuComponent } from './deadman-context-menu.component';
import { DeadmanItemComponent } from './deadman-item.component';
import { DeadmanWidgetComponent } from './deadman-widget.component';

@NgModule()
export class DeadmanModule {
  constructor(views: ComponentRegistryService) {
    views.register('deadman-item', DeadmanItemComponent);
    // Passed as an import function, so the page's code isn't loaded along with the tile, menu and
    // widget.
    views.registerPage('deadman-details', () => import('./deadman-detail.component'));
    views.register('deadman-menu', DeadmanContextMenuComponent);
    views.register('deadman-widget', DeadmanWidgetComponent);
  }
}
