/*
 * Makes the thermostat's views known to the component registry under fixed names, as a side effect
 * of creating the module.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { ThermostatContextMenuComponent } from './thermostat-context-menu.component';
import { ThermostatItemComponent } from './thermostat-item.component';
import { ThermostatWidgetComponent } from './thermostat-widget.component';

@NgModule()
export class ThermostatModule {
  /**
   * The names are keys for looking up the views, so they must match those used elsewhere, such as
   * 'context-menu' requests for a thermostat.
   */
  constructor(views: ComponentRegistryService) {
    views.register('thermostat-item', ThermostatItemComponent);
    // The page is given as a function, so its code is loaded when that is called, not with this
    // module.
    views.registerPage('thermostat-detail', () => import('./thermostat-detail.component'));
    views.register('thermostat-context-menu', ThermostatContextMenuComponent);
    views.register('thermostat-widget', ThermostatWidgetComponent);
  }
}
