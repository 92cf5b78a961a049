import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { GroupLightsWidgetComponent } from './widgets/group-lights-widget.component';
import { GroupShuttersWidgetComponent } from './widgets/group-shutters-widget.component';
import { GroupThermostatsWidgetComponent } from './widgets/group-thermostats-widget.component';

/** Views of group commands: one command for all lights, shutters or thermostats of a room. */
@NgModule()
export class GroupCommandsModule {
  constructor(views: ComponentRegistryService) {
    views.register('group-thermostats-widget', GroupThermostatsWidgetComponent);
    views.register('group-shutters-widget', GroupShuttersWidgetComponent);
    views.register('group-lights-widget', GroupLightsWidgetComponent);
  }
}
