/*
 * Adds the gesture plugin to Angular's event plugins; `multi` keeps the others registered.
 */
import { Provider } from '@angular/core';
import { EVENT_MANAGER_PLUGINS } from '@angular/platform-browser';
import { GesturePlugin } from './gesture-plugin';

export function provideGestures(): Provider {
  return { provide: EVENT_MANAGER_PLUGINS, useClass: GesturePlugin, multi: true };
}
