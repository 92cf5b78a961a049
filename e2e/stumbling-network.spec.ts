/*
 * Puts delays, errors and lost connections between the app and the demo box, and checks which
 * operations arrive, in what order and with what final state. Faults are added through
 * `app.demo.faults`, and `loseBox` cuts the connection until the function it returns is called.
 * Tests that expect nothing more to arrive wait a few seconds first, since a delayed operation
 * would otherwise come after the check.
 */
import type { Page } from 'playwright-core';
import { ANA } from '../demo/box/users';
import { readItemData } from '../src/app/services-api/users/user-settings';
import { PHONE, TABLET } from './app';
import { buttonIn, scrollToWidget } from './locators';
import { testApp } from './test-app';

const CEILING_LIGHT = 'fim:device:ground-floor.living-room.ceiling-light';
const BLIND = 'fim:device:ground-floor.living-room.terrace-blind';
const HEATING = 'fim:device:ground-floor.living-room.living-room-heating';
const DOOR = 'fim:device:ground-floor.hall.front-door-lock';
const LIVING_ROOM = 'fim:group:ground-floor.living-room';
const GARDEN = 'fim:group:garden';

describe('on a network that stumbles', () => {
  const app = testApp();

  const names = (id: string) => app.operations(id).map(([name]) => name);
  /** Closes the socket and blocks all probes until the returned function is called. */
  async function loseBox(page: Page): Promise<() => void> {
    // The promise runs its function at once, so `find` already holds `resolve` when it is
    // returned. The empty function merely gives it a value to start with.
    let find = () => {};
    const until = new Promise<void>((resolve) => (find = resolve));
    // Set before the sockets are dropped, or a first probe could slip through and end the outage.
    // Only this path is held back; other requests can still reach the box.
    app.demo.faults.add({ path: '/API/manifest', until });
    const [box] = app.demo.boxes;
    // There must be a connection to lose: dropping the sockets before the page has opened its own
    // would do nothing.
    await expect.poll(() => box.sockets.clients.size).toBe(1);
    box.dropSockets();
    await page.getByText('No connection', { exact: true }).waitFor();
    return find;
  }

  it.each([
    ['the code', /chunk-/],
    ['the style sheet', /styles-/],
  ])('starts by itself when %s can be loaded again, and the page too', async (_, file) => {
    const page = await app.open();
    await page.route(file, (request) => request.abort());
    await page.reload();
    // From here even the page itself fails to load. The first "online" event thus leads to a vain
    // attempt, and the second, with the routes gone, to a good one.
    await page.route('**', (request) => request.abort());
    const comeOnline = () => page.evaluate(() => dispatchEvent(new Event('online')));
    await comeOnline();
    await page.waitForTimeout(500);
    await page.unrouteAll();
    await comeOnline();
    await page.getByRole('button', { name: 'Add a box' }).click();
  });

  it('dims and switches off in that order, and shows no “off” that was lost', async () => {
    const { page, hand } = await app.visit(PHONE, { address: app.deviceAddress(CEILING_LIGHT) });
    const lamp = page.locator('tn-dimmer-on-off-detail-skeleton').getByRole('button');
    // The lamp is tapped while the dimming is still under way. If switchOff overtook it, the late
    // setIntensity would be the last to arrive.
    app.demo.faults.add({ path: 'setIntensity', delay: 1500 });
    const [at30] = await hand.pointsOnDial(page.locator('.grip'), 30);
    await hand.tap(at30);
    await hand.tap(lamp);
    await expect.poll(() => names(CEILING_LIGHT)).toEqual(['setIntensity', 'switchOff']);
    expect(app.home.get(CEILING_LIGHT).properties['isOn']).toBe(false);

    app.demo.faults.add({ path: 'switchOn', status: 504 });
    await hand.tap(lamp);
    // The button may still show "off" from the step before, so its state says something only once
    // the failed switchOn has been logged as the third operation.
    await expect.poll(() => names(CEILING_LIGHT)).toHaveLength(3);
    await expect.poll(() => lamp.getAttribute('aria-pressed')).toBe('false');
  });

  it('lets “Stop” take back what hasn’t left yet', async () => {
    const { page, hand } = await app.visit(PHONE);
    const widget = await scrollToWidget(page, `db-widget-loader:has-text("Terrace blind")`);
    const findBox = await loseBox(page);
    await hand.tap(buttonIn(widget, 'Close'));
    await hand.tap(buttonIn(widget, 'Stop'));
    // Stop arrives while the probes are still blocked, and Close must be missing even though it
    // was tapped first. The later wait checks that it doesn't follow once the box is found.
    await expect.poll(() => names(BLIND)).toEqual(['stop']);
    findBox();
    await page.getByText('No connection', { exact: true }).waitFor({ state: 'hidden' });
    await page.waitForTimeout(2000);
    expect(names(BLIND)).toEqual(['stop']);
  });

  it('opens no door after the logout', async () => {
    const { page, hand } = await app.visit(PHONE, { address: app.deviceAddress(DOOR) });
    const door = buttonIn(page, 'Front door lock');
    await door.waitFor();
    const findBox = await loseBox(page);
    await hand.tap(door);
    // Changing the hash leaves the door's page without a reload, so an order the app still holds
    // in memory isn't lost that way. The logout has to discard it.
    await page.evaluate(`location.hash = '/dashboard'`);
    await hand.tap(buttonIn(page, 'Menu'));
    await hand.tap(page.getByText('Log out'));
    await page.locator('vk-login').waitFor();
    findBox();
    await page.waitForTimeout(3000);
    expect(names(DOOR)).toEqual([]);
  });

  it('counts each tap on “Warmer”', async () => {
    const { page, hand } = await app.visit(TABLET, { address: app.deviceAddress(HEATING) });
    app.demo.faults.add({ path: 'setTemperatureSetpoint', delay: 300 });
    const start = Number(app.home.get(HEATING).properties['temperatureSetpoint']);
    for (let tap = 0; tap < 6; tap++) {
      await hand.tap(buttonIn(page, 'Warmer'));
      // Longer than the delay of 300 but still in quick succession. Six taps must add 3, so each
      // counts for 0.5: from 20 the setpoint ends at 23.
      await page.waitForTimeout(560);
    }
    await expect
      .poll(() => app.home.get(HEATING).properties['temperatureSetpoint'])
      .toBe(start + 3);
  });

  it('keeps the favourites that two windows choose at the same time', async () => {
    const windows = [
      await app.visit(TABLET, { address: app.roomAddress(LIVING_ROOM) }),
      await app.visit(TABLET, { address: app.roomAddress(GARDEN) }),
    ];
    app.demo.faults.add({ path: 'updateItemData', delay: 1000 });
    for (const { page, hand } of windows) {
      await hand.tap(page.getByRole('button', { name: 'Favourite' }).first());
    }
    // Both menus are opened before either entry is tapped. The two taps then fall within the delay
    // of 1000, so the second window chooses before the first one's change is saved.
    const entries = windows.map(({ page }) =>
      buttonIn(page.locator('tn-favorites-context-menu'), 'When I’m at home'),
    );
    await windows[0].hand.tap(entries[0]);
    await windows[1].hand.tap(entries[1]);
    const settings = app.home.get(`fim:users:settings:${ANA.login.toLowerCase()}`);
    // Reads the properties afresh on each call, so polling sees later writes.
    const groups = () =>
      readItemData(settings.properties['itemData']).favoritesHome?.map(({ groupId }) => groupId);
    await expect.poll(groups).toEqual(expect.arrayContaining([LIVING_ROOM, GARDEN]));
    await windows[0].page.waitForTimeout(3000);
    // Checked again after a pause, as a late write from one window could still replace the other's
    // favourite. The order of the entries and any others beside them don't matter.
    expect(groups()).toEqual(expect.arrayContaining([LIVING_ROOM, GARDEN]));
  });
});
