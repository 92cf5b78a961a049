import { routes } from './app.routes';

describe('the routes', () => {
  it('find the component of every page', async () => {
    for (const { path, component, loadComponent } of routes) {
      expect(component ?? (await loadComponent!()), path).toBeTypeOf('function');
    }
  }, 60_000);

  it('give no address to two pages', () => {
    const addresses = routes.map(({ outlet, path }) => `${outlet} ${path!.replace(/:\w+/g, ':')}`);

    expect(addresses.filter((address, i) => addresses.indexOf(address) < i)).toEqual([]);
  });
});
