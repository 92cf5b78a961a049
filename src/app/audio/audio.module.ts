/*
 * Registers the audio views under string names as a side effect of creating the module. The item
 * and the widget are passed as classes, the pages as import functions, so that their code can load
 * later.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { AudioItemComponent } from './audio-item.component';
import { AudioWidgetComponent } from './audio-widget.component';

@NgModule()
export class AudioModule {
  constructor(views: ComponentRegistryService) {
    views.register('audio-item', AudioItemComponent);
    views.registerPage('audio-details', () => import('./audio-detail.component'));
    views.registerPage('audio-details-options', () => import('./audio-playmode-options.component'));
    views.registerPage('audio-detail-favlist', () => import('./audio-detail-favlist.component'));
    views.register('audio-widget', AudioWidgetComponent);
  }
}
