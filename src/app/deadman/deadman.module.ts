import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { DeadmanContextMenuComponent } from './deadman-context-menu.component';
import { DeadmanDetailComponent } from './deadman-detail.component';
import { DeadmanItemComponent } from './deadman-item.component';
import { DeadmanWidgetComponent } from './deadman-widget.component';

@NgModule()
export class DeadmanModule {
  constructor(views: ComponentRegistryService) {
    views.register('deadman-item', DeadmanItemComponent);
    views.register('deadman-details', DeadmanDetailComponent);
    views.register('deadman-menu', DeadmanContextMenuComponent);
    views.register('deadman-widget', DeadmanWidgetComponent);
  }
}
