import { Type, reflectComponentType } from '@angular/core';
import { Route, Routes } from '@angular/router';
import { requiresConnection } from './start.guard';

type Pane = 'master' | 'detail' | 'settings' | 'actions';
/** Loads a component, or a module that exports just one. */
export type Load = () => Promise<object>;

/**
 * The routes of one page: `page('detail', 'camera/:deviceId/:groupId?', () => import('./camera.component'))`.
 * Parameters with a question mark are optional; there is a route for each possible length. Pages of the master
 * pane have the guard that requires a connection, which holds back the other panes too.
 */
export function page(
  pane: Pane,
  address: string,
  view: Type<unknown> | Load,
  more: Route = {},
): Routes {
  const segments = address.split('/');
  const required = segments.filter((segment) => !segment.endsWith('?')).length;
  const lengths = Array.from({ length: segments.length - required + 1 }, (_, i) => required + i);
  return lengths.map((length): Route => ({
    path: segments.slice(0, length).join('/').replaceAll('?', ''),
    ...(pane === 'master' ? { canActivate: [requiresConnection] } : { outlet: pane }),
    ...(isComponent(view)
      ? { component: view }
      : { loadComponent: () => view().then(componentOf) }),
    ...more,
  }));
}

const isComponent = (value: unknown): value is Type<unknown> =>
  typeof value === 'function' && !!reflectComponentType(value as Type<unknown>);

export function componentOf(loaded: object): Type<unknown> {
  const components = [loaded, ...Object.values(loaded)].filter(isComponent);
  if (isComponent(loaded) || components.length === 1) return components[0];
  throw new Error(`Which of these is the page: ${Object.keys(loaded).join(', ')}?`);
}
