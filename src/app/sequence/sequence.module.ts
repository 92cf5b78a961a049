/*
 * Enters the sequence views in the component registry under fixed names, as soon as Angular
 * creates the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { SequenceTitleRowComponent } from './options/sequence-title-row.component';
import { NextSequencesWidgetComponent } from './views/next-sequences-widget.component';
import { SequenceItemComponent } from './views/sequence-item.component';
import { SequenceWidgetComponent } from './views/sequence-widget.component';

@NgModule()
export class SequenceModule {
  constructor(views: ComponentRegistryService) {
    views.register('sequence-item', SequenceItemComponent);
    // Unlike the views around it, the page is passed as a function with a dynamic import, so that
    // its code isn't fetched before the registry calls it.
    views.registerPage('sequence-details', () => import('./views/sequence-detail.component'));
    views.register('sequence-widget', SequenceWidgetComponent);
    views.register('next-sequences-widget', NextSequencesWidgetComponent);
    views.register('sequence-section-title', SequenceTitleRowComponent);
  }
}
