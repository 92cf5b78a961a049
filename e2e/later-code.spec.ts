/*
 * Aborts requests for scripts whose path looks like `/chunk-….js` and checks how the app copes.
 * The menu has to open without them, while device pages and dashboard cards show a progress bar
 * and fill in once the route is lifted. These tests let the app start first and call `lose`
 * afterwards, so the scripts needed for starting are not affected. The last test blocks no script;
 * it leaves two box requests pending and expects the settings page to open all the same.
 */
import { Page } from 'playwright-core';
import { ANA } from '../demo/box/users';
import { PHONE, TABLET, logIn } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const CODE = /\/chunk-\w+\.js/;

describe('code that is loaded later', () => {
  const app = testApp();

  const loginPage = `/#/server-discovery/login/`;
  const lose = (page: Page) => page.route(CODE, (request) => request.abort());

  it('isn’t needed for the menu', async () => {
    const { page, hand } = await app.visit(PHONE);
    await lose(page);
    await hand.tap(buttonIn(page, 'Menu'));
    await page.getByRole('navigation', { name: 'Menu' }).getByText('Settings').waitFor();
  });

  it.each([
    ['a camera', 'garden.garden-camera', 'ca-camera-live'],
    ['the weather station', 'garden.weather-station', 'ws-weather-station-readings button'],
  ])('comes as soon as it can to the page of %s, which can be closed meanwhile', async (...row) => {
    const [, device, content] = row;
    const { page, hand, go } = await app.visit(PHONE);
    await lose(page);
    const address = app.deviceAddress(`fim:device:${device}`);
    await go(address);
    // The scripts are still being aborted, so this closes a page whose content has not come. The
    // second visit shows that the early close doesn't stop a later load.
    await hand.tap(buttonIn(page.locator('dd-device-details'), 'Close'));
    await page.locator('dd-device-details').waitFor({ state: 'detached' });

    await go(address);
    await page.locator('dd-device-details').getByRole('progressbar').waitFor();
    await page.unroute(CODE);
    await page.locator(content).first().waitFor();
  });

  it('comes as soon as it can to the cards of the dashboard', async () => {
    const page = await app.open(loginPage + app.demo.boxes[0].serial, TABLET);
    await page.locator('vk-login form').waitFor();
    await lose(page);
    await logIn(page, ANA);
    const cards = page.locator('dmea-device-measures-widget, ca-camera-widget');
    await expect.poll(() => cards.getByRole('progressbar').count()).toBe(2);
    await page.unroute(CODE);
    await page.locator('dmea-widget-chart').waitFor();
    await page.locator('ca-camera-preview').waitFor();
  });

  it('doesn’t wait behind the slow answers of a box at the same address', async () => {
    const page = await app.open(loginPage + app.demo.boxes[0].serial);
    await page.locator('vk-login form').waitFor();
    // The probes and the login are answered
    for (const path of ['/m2m/', '/v1/system/dateconfiguration']) {
      // The promise never settles, so nothing during the test ends these faults.
      app.demo.faults.add({ path, until: new Promise(() => {}) });
    }
    await logIn(page, ANA);
    await page.waitForTimeout(1000);
    // Changing the hash navigates within the loaded document, so the login and the pending
    // requests stay as they are.
    await page.evaluate(`location.hash = '/settings'`);
    await page.locator('us-settings').waitFor({ timeout: 5000 });
  });
});
