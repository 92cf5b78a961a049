/*
 * Works with two pages of one browser context: one runs the app's settings, the other shows the
 * demo's home screen, where every change must turn up as button texts. The steps build on each
 * other, from creating two buttons to swapping them, filling the list to eight and pressing them.
 * At the end the buttons have to vanish on log-out and return, in the same order, on log-in.
 */
import { Page } from 'playwright-core';
import { ANA } from '../demo/box/users';
import { PHONE, PHONE_AND_TABLET, logIn } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const LAMP = 'fim:device:ground-floor.kitchen.worktop';
const ALARM = 'fim:device:ground-floor.hall.night-alarm';

// The tile inside a button has the same name
const button = (page: Page, name: string) =>
  buttonIn(page, name).and(page.locator(':not([inert] *)')).last();

describe("the buttons on the phone's home screen", () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)('are made, pressed, ordered and hidden (%s)', async (_, size) => {
    app.change(LAMP, { isOn: false, itemName: 'Worktop' });
    app.change(ALARM, { code: '1234' });
    const userAgent = size === PHONE ? 'Android Mobile' : 'Android';
    const { page, hand, go } = await app.visit(size, {
      as: 'phone',
      address: 'settings',
      userAgent,
    });
    // Shares the context with the app's page, so both see the same browser storage.
    const screen = await page.context().newPage();
    await screen.goto(`${app.demo.url}/demo/home-screen`);
    const labels = () => expect.poll(() => screen.getByRole('button').allTextContents());
    // Waits for a new address after each tap, so it fits only buttons that navigate. The radio
    // button and the refused ninth "Add an action" are tapped through hand directly, as waiting
    // there would time out.
    const tap = async (...names: string[]) => {
      for (const name of names) {
        const before = page.url();
        await hand.tap(button(page, name));
        await page.waitForURL((url) => url.href !== before);
      }
    };
    await page.bringToFront();

    await tap('Phone widgets', 'Add an action', 'Ground floor', 'Kitchen', 'Worktop');
    await hand.tap(page.getByRole('radio', { name: /on$/i }));
    await tap('Next');
    await page.getByLabel('Name on the home screen').fill("Ana's lamp");
    await tap('Next', 'Add an action', 'Ground floor', 'Hall', 'Night alarm', 'Next', 'Next');
    await labels().toEqual(["Ana's lamp", 'Night alarm']);

    await tap('Edit');
    const handles = page.getByRole('button', { name: 'Move' });
    // The drop point is a tenth down from the top of the first handle, so the last row lands above
    // the first one and not below it.
    await hand.drag(handles.last(), await hand.pointOn(handles.first(), 0.5, 0.1));
    await tap('OK');
    await labels().toEqual(['Night alarm', "Ana's lamp"]);

    await page.reload();
    // Two buttons exist already, so the six rounds from 2 to 7 make eight, and the next tap must
    // bring the message instead of a page.
    for (let count = 2; count < 8; count++) await tap('Add an action', 'Close');
    await hand.tap(button(page, 'Add an action'));
    await page.getByText('There is room for 8 actions').waitFor();
    const all = ['Night alarm', "Ana's lamp", ...Array(6).fill('New action')];
    await labels().toEqual(all);

    await button(screen, "Ana's lamp").click();
    await expect.poll(() => app.home.get(LAMP).properties['isOn']).toBe(true);

    // First the app has to start, the second time it is running
    const [opened] = await Promise.all([
      screen.waitForEvent('popup'),
      button(screen, 'Night alarm').click(),
    ]);
    await opened.getByText('Enter your code').waitFor();
    await opened.keyboard.type('1234\n');
    await opened.waitForURL(/device-details\/fim:device:ground-floor.hall.night-alarm/);
    // This press must reach the page that is already open, and the code is asked for again
    // although it was entered a moment ago.
    await button(screen, 'Night alarm').click();
    await opened.getByText('Enter your code').waitFor();
    await opened.keyboard.type('1234\n');
    await opened.waitForURL(/device-details/);
    await opened.close();

    await go('dashboard');
    await hand.tap(page.getByRole('button', { name: /menu/i }));
    await hand.tap(page.getByRole('button', { name: /log out/i }));
    await labels().toEqual([]);
    await page.waitForURL(/server-discovery\/(login|list)/);
    await go(`server-discovery/login/${app.demo.boxes[0].serial}`);
    await logIn(page, ANA);
    await labels().toEqual(all);
  });
});
