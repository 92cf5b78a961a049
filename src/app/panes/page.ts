import { Type, reflectComponentType } from '@angular/core';
import { PRIMARY_OUTLET, Route, Routes } from '@angular/router';
import { loadCode } from '../../platform/later-code';
import { requiresConnection } from './start.guard';

type Pane = 'master' | 'detail' | 'settings' | 'actions';
/** Loads a component, or a module that exports just one. */
export type Load = () => Promise<object>;

/**
 * The routes of one page: `page('detail', 'camera/:deviceId/:groupId?', () => import('./camera.component'))`.
 * Parameters with a question mark are optional; there is a route for each possible length. Every page has the guard
 * that requires a connection, since an address may open it beside any other.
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
    outlet: pane === 'master' ? PRIMARY_OUTLET : pane,
    canActivate: [requiresConnection],
    ...(isComponent(view)
      ? { component: view }
      : { loadComponent: () => loadCode(view).then(componentOf) }),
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
