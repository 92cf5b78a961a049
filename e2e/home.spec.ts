/*
 * Covers the dashboard, the menu, the rooms and the pages of devices, on a phone, a tablet or
 * both. Gestures go through the page, while changes from elsewhere are made directly in the demo
 * home or watched in a second open page. Comparing the two sides shows whether the app runs ahead
 * of the box, follows it, or falls back to what it knows.
 */
import { Page } from 'playwright-core';
import { ANA } from '../demo/box/users';
import { PHONE, PHONE_AND_TABLET, TABLET } from './app';
import { testApp } from './test-app';

const ANAS_SETTINGS = 'fim:users:settings:ana';
const PATH_LIGHTS = 'fim:device:garden.path-lights';

describe('dashboard and rooms', () => {
  const app = testApp();

  // Name and state are matched together, so waiting for this button also means waiting for the
  // light to be shown as on or off.
  const light = (page: Page, name: string, isOn: boolean) =>
    page.getByRole('button', { name, pressed: isOn });

  it.each(PHONE_AND_TABLET)(
    'switches a light before the box has answered, and follows it (%s)',
    async (_, viewport) => {
      const { page, hand } = await app.visit(viewport);
      // This second page isn't touched, so it can learn of the switching only from the box.
      const other = await app.openHome(PHONE, ANA);
      app.demo.faults.add({ path: '/operations/switchOn', delay: 2000 });

      await hand.tap(light(page, 'Path lights', false));
      // The limit of 1500 ms is below the delay of 2000 ms, so the button must change before the
      // box has acted. The empty list of operations confirms it.
      await light(page, 'Path lights', true).waitFor({ timeout: 1500 });
      expect(app.operations(PATH_LIGHTS)).toEqual([]);
      await light(other, 'Path lights', true).waitFor();
      expect(app.operations(PATH_LIGHTS)).toEqual([['switchOn']]);

      // The box has the last word: the page that switched the light on must give up its own state
      // as well.
      app.change(PATH_LIGHTS, { isOn: false });
      await light(page, 'Path lights', false).waitFor();
      await light(other, 'Path lights', false).waitFor();
    },
  );

  it('shows more widgets as the user scrolls, and others for being away', async () => {
    const page = await app.openHome(PHONE, ANA);
    const widgets = page.locator('db-widget-loader');
    await widgets.nth(11).waitFor();
    // Only the first twelve widgets are there before any scrolling, with 11 as the last index.
    expect(await widgets.count()).toBe(12);
    const { widgetsHome } = app.home.get(ANAS_SETTINGS).properties['itemData'] as Record<
      string,
      string
    >;
    const { length } = JSON.parse(widgetsHome);
    // Goes to the last widget of each dozen, which brings the next dozen. With 30 widgets it would
    // scroll to 11 and 23 and stop before 35. Scrolling waits for its widget, so no dozen is
    // skipped.
    for (let last = 11; last < length; last += 12) await widgets.nth(last).scrollIntoViewIfNeeded();
    await expect.poll(() => widgets.count()).toBe(length);

    await page.getByRole('button', { name: 'Menu' }).press('Enter');
    await page.getByRole('button', { name: 'When I’m away' }).press('Enter');
    await page.getByRole('heading', { name: 'When I’m away Favourites' }).waitFor();
    // Being away has its own list of widgets, short enough to come without scrolling.
    await expect.poll(() => widgets.count()).toBe(8);
  });

  it('shows its whole menu on short screens too', async () => {
    const { page, hand } = await app.visit(TABLET);
    await hand.tap(page.getByRole('button', { name: 'Menu' }));
    for (const [width, height] of [
      [1280, 800],
      [1280, 720],
      [1024, 600],
      [844, 390],
    ]) {
      await page.setViewportSize({ width, height });
      // The last entry stands for the whole menu. On the lowest screen its lower edge must lie
      // above 390. The menu stays open while the size changes.
      const last = await page.getByRole('button', { name: 'Log out' }).boundingBox();
      expect(last!.y + last!.height, `of ${height}`).toBeLessThan(height);
    }
  });

  it.each(PHONE_AND_TABLET)(
    'leads into a room within a room, and back level by level (%s)',
    async (_, viewport) => {
      const { page, hand } = await app.visit(viewport);
      // Pages of outer rooms stay in the document beneath the current one. Leaving out the covered
      // ones makes each name and Back button belong to the page on top.
      const rooms = page.locator('na-navigation-detail:not(.pane-page-covered)');
      const current = rooms.locator('[aria-current]');
      await page.getByRole('button', { name: 'Rooms' }).click();
      await rooms.locator('na-previous-group').getByRole('button', { name: 'Upstairs' }).click();
      for (const room of ['Bedroom', 'Dressing room']) {
        await hand.tap(rooms.locator('na-group-item').getByRole('button', { name: room }));
      }
      // The tap switches the light on, so the long touch has to look for it as pressed. That touch
      // opens the light's page, which must be closed before going back.
      await hand.tap(light(page, 'Dressing table', false));
      await hand.press(light(page, 'Dressing table', true));
      await page.locator('section > .detail').getByRole('button', { name: 'Close' }).click();

      for (const room of ['Dressing room', 'Bedroom', 'Upstairs']) {
        // Waits for the name of the room before each Back, so that no tap comes while the previous
        // page is still leaving. The rooms appear in the reverse order of the way in.
        await expect.poll(() => current.innerText()).toBe(room);
        await hand.tap(rooms.getByRole('button', { name: 'Back' }));
      }
      // At the top no room is the current one, and one more Back leads to the dashboard.
      await expect.poll(() => current.count()).toBe(0);
      await hand.tap(rooms.getByRole('button', { name: 'Back' }));
      await page.getByRole('heading', { name: 'Dashboard' }).waitFor();
    },
  );

  it('takes up the language, units and colours that the user chooses elsewhere', async () => {
    const page = await app.openHome(TABLET, ANA);
    const ring = light(page, 'Worktop', true);
    const color = () => ring.evaluate((button) => getComputedStyle(button).borderColor);
    const before = await color();
    const settings = app.home.get(ANAS_SETTINGS);
    // Keeps the user's other entries, such as the lists of widgets, next to the two that change.
    const itemData = {
      ...(settings.properties['itemData'] as object),
      currentTheme: 'monochromatic',
      temperatureUnit: '°F',
    };
    app.change('fim:device:garden.greenhouse', { temperature: 23.5 });
    await page.getByText('23.5 °C').waitFor();

    app.home.change(settings, { language: 'FR', itemData });
    await page.getByRole('heading', { name: 'Tableau de bord' }).waitFor();
    expect(await page.locator('html').getAttribute('lang')).toBe('fr');
    // 23.5 × 1.8 + 32 = 74.3, written with a comma in French. The temperature itself hasn't
    // changed, so the text must be renewed by the settings alone.
    await page.getByText('74,3 °F').waitFor();
    app.home.change(settings, { language: 'TR' }); // a language that the app lacks
    await page.getByRole('heading', { name: 'Dashboard' }).waitFor();
    // Asks only for a different colour, so the test doesn't depend on the exact values of a theme.
    await expect.poll(color).not.toBe(before);
  });

  it('opens the page of a device beside the dashboard, which closes when the device is gone', async () => {
    const { page, hand } = await app.visit(TABLET);
    await hand.press(light(page, 'Path lights', false));
    await page.getByRole('heading', { name: 'Path lights', level: 1 }).waitFor();
    expect(await page.getByRole('heading', { name: 'Dashboard' }).isVisible()).toBe(true);
    // A long touch opens the page and must not switch the light as well.
    expect(app.operations(PATH_LIGHTS)).toEqual([]);
    // Stands after all widgets, so it shows that the dashboard is complete. At the end it is
    // checked without waiting: closing the page of the device must not make the dashboard load
    // again.
    const belowAllWidgets = page.getByRole('button', { name: 'Choose widgets' });
    await belowAllWidgets.waitFor();

    await page.goto(`${app.demo.url}/#/dashboard(detail:device-details/gone/room)`);
    await page.getByText('This device doesn’t exist any more.').waitFor();
    // The page closes by itself after the message, which leaves the place beside the dashboard
    // empty.
    await page.waitForURL('**detail:empty**');
    await page.locator('dd-device-details').waitFor({ state: 'detached' });
    expect(await belowAllWidgets.isVisible()).toBe(true);
  });
});
