import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { KnxSceneDetailComponent } from './knx-scene-detail.component';
import { KnxSceneItemComponent } from './knx-scene-item.component';
import { KnxWidgetComponent } from './knx-widget.component';

@NgModule()
export class KnxSceneModule {
  constructor(views: ComponentRegistryService) {
    views.register('knx-scene-widget', KnxWidgetComponent);
    views.register('knx-scene-item', KnxSceneItemComponent);
    views.register('knx-scene-detail', KnxSceneDetailComponent);
  }
}
