import { mkdir } from 'node:fs/promises';
import { Page } from 'playwright-core';
import { ANA } from '../demo/box/users';
import { App, PHONE_AND_TABLET } from '../e2e/app';

const FOLDER = 'docs/pictures';

/** Takes the pictures of the README from the running app. */
const app = await App.start();
await mkdir(FOLDER, { recursive: true });
for (const [size, viewport] of PHONE_AND_TABLET) {
  const take = async (page: Page, name: string) => {
    await page.waitForFunction(() => !document.querySelector('.splash, .loading-screen'));
    await page.waitForTimeout(1500); // pictures have loaded, and nothing moves any more
    await page.screenshot({ path: `${FOLDER}/${name}-${size}.jpg`, type: 'jpeg', quality: 80 });
  };

  await take(await app.open('/#/server-discovery/login/AB12CD34', viewport), 'login');

  const page = await app.openHome(viewport, ANA);
  await take(page, 'dashboard');
  await page.getByRole('button', { name: /menu/i }).first().click();
  await take(page, 'menu');
  await page.locator('bm-burger-menu').getByText('Rooms').click();
  await page.locator('na-previous-group').getByRole('button', { name: 'Ground floor' }).click();
  await page.locator('na-group-item').getByRole('button', { name: 'Living room' }).click();
  await take(page, 'room');
  await page
    .locator('na-navigation-detail')
    .getByRole('button', { name: 'Floor lamp' })
    .last()
    .click({ delay: 600 });
  await take(page, 'detail');
}
await app.close();
