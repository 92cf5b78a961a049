import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { SequenceTitleRowComponent } from './options/sequence-title-row.component';

@NgModule()
export class SequenceModule {
  constructor(views: ComponentRegistryService) {
    views.register('sequence-section-title', SequenceTitleRowComponent);
  }
}
