import { Locator, Page } from 'playwright-core';
import { ANA } from '../demo/box/users';
import { PHONE, PHONE_AND_TABLET } from './app';
import { testApp } from './test-app';

const SETTINGS = 'fim:users:settings:ana';
const PATH_LIGHTS = 'fim:device:garden.path-lights';

describe('one’s own dashboard', () => {
  const app = testApp();
  const button = (within: Page | Locator, name: string) =>
    within.getByRole('button', { name, exact: true });

  it.each(PHONE_AND_TABLET)(
    'is filled and ordered, and another browser follows (%s)',
    async (_, size) => {
      const itemData = app.home.get(SETTINGS).properties['itemData'] as object;
      app.change(SETTINGS, { itemData: { ...itemData, widgetsHome: '[]', favoritesHome: '[]' } });
      const { page, hand } = await app.visit(size);
      const other = await app.openHome(PHONE, ANA);
      const chooser = page.locator('db-favorite-actions-widgets-list');

      await hand.tap(button(page, 'Choose widgets'));
      for (const name of ['Lights', 'Add Path lights', 'Add Worktop'])
        await hand.tap(button(chooser, name));
      const handles = chooser.locator('.handle');
      await hand.drag(handles.nth(1), await hand.pointOn(handles.nth(0), 0.5, 0));
      await expect
        .poll(() => other.locator('db-widget-loader h2').allInnerTexts())
        .toEqual(['Worktop', 'Path lights']);
      await hand.tap(button(chooser, 'Close'));

      await hand.tap(button(page, 'Choose favourites'));
      for (const name of ['Rooms', 'Add Garden', 'Close']) await hand.tap(button(chooser, name));
      await button(other.locator('db-favorite-widget'), 'Garden').waitFor();
    },
  );

  it('changes the status once the box reports it, and flips the simulation once for a touch', async () => {
    const { page, hand } = await app.visit(PHONE);
    await hand.tap(button(page, 'Home status: At home'));
    await hand.tap(page.getByRole('switch'));
    await page.locator('not-presence-simulation').waitFor();
    expect(app.operations('fim:presencesimulation:service')).toEqual([['enable']]);
    await hand.tap(button(page, 'Night'));
    await button(page, 'Home status: Night').waitFor();

    app.demo.faults.add({ path: 'getCurrentHomeStatusUID', status: 500, times: 1 });
    const refusal = page.waitForResponse((response) => response.status() === 500);
    app.change('fim:automation:night', { itemName: 'Sleep' });
    await refusal;
    app.change('fim:automation:night', { itemName: 'Deep sleep' });
    await button(page, 'Home status: Deep sleep').waitFor();
  });

  it('lets a status play a sequence, and finds a device without its accent', async () => {
    app.change(PATH_LIGHTS, { itemName: 'Allée' });
    const { page, hand, go } = await app.visit(PHONE, { address: 'my-home-status' });
    await hand.tap(button(page, 'Travelling'));
    await hand.tap(button(page, 'Add Good night'));
    await button(page, 'Remove Good night').waitFor();

    await go('navigation');
    await hand.tap(button(page, 'Search'));
    await page.getByRole('textbox').fill('ALLEE');
    await hand.tap(button(page, 'Lights (1)'));
    await hand.tap(page.locator('na-search').getByRole('button', { name: 'Allée' }));
    await expect.poll(() => app.operations(PATH_LIGHTS)).toEqual([['switchOn']]);
  });
});
