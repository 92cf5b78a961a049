/*
 * Makes this feature's components known by string key as soon as the module is constructed; the
 * detail page is passed as an import function, so its code can load later.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { MirelItemComponent } from './mirel-item.component';
import { MirelWidgetComponent } from './mirel-widget.component';

@NgModule()
export class MirelModule {
  constructor(views: ComponentRegistryService) {
    views.register('mirel-item', MirelItemComponent);
    views.registerPage('mirel-detail', () => import('./mirel-detail.component'));
    views.register('mirel-widget', MirelWidgetComponent);
  }
}
