import { furnish } from '../../demo/house';
import { THEME, placesIn } from '../../e2e/places';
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

describe('the walk of the browser tests', () => {
  const items = furnish();
  const places = placesIn(items);

  it('leaves out no page', () => {
    const topPage = (address: string) =>
      [...address.matchAll(/(?:^|(?:\(|\/\/)\w+:)([\w-]+)/g)].at(-1)![1];
    const walked = ['', 'empty', ...places.map((place) => place.leadsTo ?? topPage(place.address))];
    const pages = routes.map(({ path }) => path!.split('/')[0]);

    expect(pages.filter((page) => !walked.includes(page))).toEqual([]);
  });

  it('leaves out no type of device', () => {
    const walked = items
      .filter(({ id }) => places.some(({ address }) => address.includes(`device-details/${id}/`)))
      .map(({ properties }) => properties['deviceType'] ?? properties['automationType']);

    expect(Object.keys(THEME.devices).filter((type) => !walked.includes(type))).toEqual([]);
  });
});
