import { Type } from '@angular/core';
import { CanActivateFn, Route, Routes } from '@angular/router';

type Pane = 'detail' | 'settings' | 'actions';
type Load = () => Promise<Type<unknown>>;

interface PageOptions {
  /** The master pane is the one without a name. */
  pane?: Pane;
  canActivate?: CanActivateFn[];
}

/**
 * The routes of one page: `device-details/:deviceId/:groupId/:passCode?`. Parameters with a question
 * mark may be absent, from the last one on, which takes a route for each length.
 */
export function page(address: string, loadComponent: Load, options: PageOptions = {}): Routes {
  const segments = address.split('/');
  const required = segments.filter((segment) => !segment.endsWith('?')).length;
  const lengths = Array.from({ length: segments.length - required + 1 }, (_, i) => required + i);
  return lengths.map((length): Route => ({
    path: segments.slice(0, length).join('/').replaceAll('?', ''),
    outlet: options.pane,
    canActivate: options.canActivate,
    loadComponent,
  }));
}
