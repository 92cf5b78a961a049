import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { AudioDetailFavlistComponent } from './audio-detail-favlist.component';
import { AudioDetailComponent } from './audio-detail.component';
import { AudioItemComponent } from './audio-item.component';
import { AudioPlaymodeOptionsComponent } from './audio-playmode-options.component';
import { AudioWidgetComponent } from './audio-widget.component';

@NgModule()
export class AudioModule {
  constructor(views: ComponentRegistryService) {
    views.register('audio-item', AudioItemComponent);
    views.register('audio-details', AudioDetailComponent);
    views.register('audio-details-options', AudioPlaymodeOptionsComponent);
    views.register('audio-detail-favlist', AudioDetailFavlistComponent);
    views.register('audio-widget', AudioWidgetComponent);
  }
}
