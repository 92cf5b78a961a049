/*
 * Fills the component registry with the pickers as a side effect of being constructed. Options
 * name their picker by one of these keys in `component`, and the loader uses that name to find the
 * class.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { DeviceActionSelectorBooleanComponent } from './pickers/boolean.component';
import { DeviceActionSelectorFavlistComponent } from './pickers/favlist.component';
import { DeviceActionSelectorInputComponent } from './pickers/input.component';
import { DeviceActionSelectorModesComponent } from './pickers/modes.component';
import { DeviceActionSelectorSliderColorComponent } from './pickers/slider-color.component';
import { DeviceActionSelectorSliderComponent } from './pickers/slider.component';
import { DeviceActionSonosGroupComponent } from './pickers/sonos-group.component';

/** Registers the pickers. Imported by the loader, not by `AppModule`, so that they are loaded lazily. */
@NgModule()
export class DeviceActionSelectorModule {
  /**
   * Has to run before a loader looks up its picker in `ngOnInit`. The loader's import of this
   * module sees to that; without it the lookup would find nothing and the rows would stay empty.
   */
  constructor(views: ComponentRegistryService) {
    // The actions for lights and shutters of a group use this key in code, not through the theme,
    // so it has to match there too.
    views.register('device-action-selector-boolean', DeviceActionSelectorBooleanComponent);
    views.register('device-action-selector-favlist', DeviceActionSelectorFavlistComponent);
    views.register('device-action-selector-slider', DeviceActionSelectorSliderComponent);
    views.register('device-action-selector-slider-color', DeviceActionSelectorSliderColorComponent);
    views.register('device-action-selector-modes', DeviceActionSelectorModesComponent);
    views.register('device-action-selector-input', DeviceActionSelectorInputComponent);
    views.register('device-action-selector-sonos-group', DeviceActionSonosGroupComponent);
  }
}
