/*
 * Checks the joined route table, and compares it and the theme's device types with the places that
 * the browser tests visit, so that a new page or type can't be left out unnoticed.
 */
import { Route } from '@angular/router';
import { Place, THEME, TOURS } from '../../e2e/places';
import { routes } from './app.routes';

describe('the routes', () => {
  it('find the component of every page', async () => {
    for (const { path, component, loadComponent } of routes) {
      // A route with neither component nor loader, such as a plain redirect, fails here.
      expect(component ?? (await loadComponent!()), path).toBeTypeOf('function');
    }
  }, 60_000);

  it('give no address to two pages', () => {
    // Names of parameters don't distinguish addresses: "code/:id" and "code/:device" both become
    // "code/:" and collide within an outlet.
    const addresses = routes.map(({ outlet, path }) => `${outlet} ${path!.replace(/:\w+/g, ':')}`);

    expect(addresses.filter((address, i) => addresses.indexOf(address) < i)).toEqual([]);
  });
});

describe('the walk of the browser tests', () => {
  const withChildren = (place: Place): Place[] => [place, ...place.children.flatMap(withChildren)];
  const places = Object.values(TOURS).flatMap(withChildren);

  it('opens every page', () => {
    const nameOf = ({ path }: Route) => path!.split('/')[0];
    // A route with children counts as its children, not as itself. A child with an empty path
    // yields a trailing slash, as in "server-discovery/".
    const pages = routes.flatMap(
      (route) =>
        route.children?.map((child) => `${nameOf(route)}/${nameOf(child)}`) ?? nameOf(route),
    );
    const showNothing = ['', 'empty', 'server-discovery/', 'server-discovery/logout'];
    const walked = [...showNothing, ...places.map(({ page }) => page)];

    expect(pages.filter((page) => !walked.includes(page))).toEqual([]);
  });

  it('opens every type of device', () => {
    const walked = places.map(({ type }) => type);

    expect(Object.keys(THEME.devices).filter((type) => !walked.includes(type))).toEqual([]);
  });
});
