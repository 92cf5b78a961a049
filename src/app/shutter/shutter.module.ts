/*
 * Makes the shutter views available under fixed names as soon as Angular creates the module. Code
 * that finds a view through the registry depends on these strings, so renaming one means changing
 * its users too. The slats and the command buttons aren't registered, since the templates here
 * import them directly.
 */
import { NgModule } from '@angular/core';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { AutomatismButtonComponent } from './automatism-button.component';
import { ShutterBlindWidgetComponent } from './shutter-blind-widget.component';
import { ShutterContextMenuComponent } from './shutter-context-menu.component';
import { ShutterExtendedWidgetComponent } from './shutter-extended-widget.component';
import { ShutterItemComponent } from './shutter-item.component';
import { ShutterWidgetComponent } from './shutter-widget.component';

/** Shutters, and blinds with their slats. */
@NgModule()
export class ShutterModule {
  constructor(views: ComponentRegistryService) {
    views.register('shutter-context-menu', ShutterContextMenuComponent);
    views.register('shutter-extended-widget', ShutterExtendedWidgetComponent);
    views.register('shutter-widget', ShutterWidgetComponent);
    views.register('automatism-button', AutomatismButtonComponent);
    views.register('shutter-item', ShutterItemComponent);
    // A function instead of a class: the page's code is loaded when the registry calls it.
    views.registerPage('shutter-detail', () => import('./shutter-detail.component'));
    views.register('shutter-blind-widget', ShutterBlindWidgetComponent);
  }
}
