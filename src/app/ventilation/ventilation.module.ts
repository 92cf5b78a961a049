import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { VentilationDetailComponent } from './ventilation-detail.component';
import { VentilationItemComponent } from './ventilation-item.component';
import { VentilationWidgetComponent } from './ventilation-widget.component';

@NgModule()
export class VentilationModule {
  constructor(views: ComponentRegistryService) {
    views.register('ventilation-item', VentilationItemComponent);
    views.register('ventilation-detail', VentilationDetailComponent);
    views.register('ventilation-widget', VentilationWidgetComponent);
  }
}
