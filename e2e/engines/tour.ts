/*
 * Logs in to the simulated home and operates a lamp, a shutter, a time picker and a chart, once in
 * Firefox and once in WebKit. The visitor acts on the page through the engine, while the checks
 * mostly read the operations that reached the demo. The steps share one page and build on each
 * other, so their order counts.
 */
import { startDemo } from '../../demo/server';
import { ANA } from '../../demo/box/users';
import { App, TABLET } from '../app';
import { Firefox } from './firefox';
import { Visitor } from './visitor';
import { WebKit } from './webkit';

const ROOM = 'fim:group:ground-floor.living-room';
const LAMP = 'fim:device:ground-floor.living-room.ceiling-light';
const SHUTTER = 'fim:device:ground-floor.living-room.street-window';
const CHARGING_TIME = 'fim:device:basement.workshop.charging-time';
const CHART = 'device-measures/fim:device:basement.utility-room.electricity';
const METER = 'fim:group:basement.utility-room/fim:measure:electricity';

/** The simulated home without Playwright's browser. */
class Home extends App {
  constructor() {
    super();
    // Each test gets a fresh demo. Vitest runs the returned function as the clean-up after the
    // test.
    beforeEach(async () => {
      this.demo = await startDemo();
      return () => this.demo.close();
    });
  }
}

describe('a short tour', () => {
  const app = new Home();

  it.each([
    ['Firefox', Firefox],
    ['WebKit', WebKit],
  ])('in %s', async (_, browser) => {
    const engine = await browser.start(TABLET);
    // Registered right after the start, so the browser is closed even when a later step fails.
    onTestFinished(() => engine.close());
    const visitor = new Visitor(engine);

    await engine.open(`${app.demo.url}/#/server-discovery/login/${app.demo.boxes[0].serial}`);
    await visitor.click('ion-alert .alert-button:nth-child(2)');
    await visitor.type('[autocomplete=username]', ANA.login);
    await visitor.type('[type=password]', ANA.password);
    await visitor.click('#vk-terms');
    await visitor.click('vk-login .primary');
    // The login counts as done once the app holds a socket to the box.
    await expect.poll(() => app.demo.boxes[0].sockets.clients.size).toBe(1);

    await visitor.go(app.roomAddress(ROOM));
    const tile = '[aria-label^="Ceiling light"]';
    await visitor.click(tile);
    await expect.poll(() => app.operations(LAMP)).toEqual([['switchOff']]);

    await visitor.hold(tile);
    // Seen from the dial's centre, the drag runs from the upper right to the far right, a quarter
    // turn from the top, hence 25.
    await visitor.drag('tn-round-slider', [0.8, 0.2], [0.95, 0.5]);
    await expect.poll(() => app.operations(LAMP).at(-1)).toEqual(['setIntensity', 25]);

    await visitor.go(app.deviceAddress(SHUTTER));
    await visitor.drag('sh-shutter-detail tn-range', [0.5, 0.2], [0.5, 0.5], [0.5, 0.99]);
    // Expects a single command although the drag passes a point halfway.
    await expect.poll(() => app.operations(SHUTTER)).toEqual([['setPosition', 100]]);

    await visitor.go(app.deviceAddress(CHARGING_TIME));
    await visitor.click('tn-wheel-picker .field');
    // A missing value must become NaN, because `Number(null)` would be 0 and pass for an hour.
    const hour = async () => Number((await visitor.read('tn-wheel', 'ariaValueNow')) ?? NaN);
    await expect.poll(hour).not.toBeNaN();
    const before = await hour();
    // Turns away from the nearer end of the day: 11 becomes 14, and 12 becomes 9.
    const rows = before < 12 ? 3 : -3;
    // Counts 48 pixels for a row, so three rows are 144.
    await visitor.scroll('tn-wheel', rows * 48);
    await expect.poll(hour).toBe(before + rows);
    await visitor.click('tn-wheel-picker .ok');

    await visitor.go(`dashboard(detail:${CHART}/${METER})`);
    const figure = () => visitor.read('dmea-device-measures .tn-figure', 'innerText');
    await expect.poll(figure).toMatch(/\d Wh$/);
    const today = await figure();
    await visitor.drag('dmea-device-measures canvas', [0.3, 0.5]);
    await expect.poll(figure).not.toBe(today);
  });
});
