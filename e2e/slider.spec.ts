/*
 * Tests when a touch on a slider or button counts as an order to the box: after a release, but not
 * after a cancelled drag, a scroll, a long press or a touch that halts a moving page. The gestures
 * are made with `hand`, either whole or in parts, with pull or down first and up or cancel later,
 * so that the tests can look at the page while the finger is still on it. Where nothing may be
 * sent, they wait a while before they check the list of operations.
 */
import { PHONE, PHONE_AND_TABLET } from './app';
import { testApp } from './test-app';

const SETTINGS = 'fim:users:settings:ana';
const SHUTTER = 'fim:device:ground-floor.kitchen.garden-window';
const LIFT = 'fim:device:basement.workshop.projector-lift';
const LIGHT = 'fim:device:ground-floor.living-room.ceiling-light';

describe("the slider of a dimmer's widget", () => {
  const app = testApp();

  async function open(viewport = PHONE) {
    const { page, hand } = await app.visit(viewport);
    const field = page.getByRole('slider', { name: 'Ceiling light' });
    const slider = page.locator('tn-range', { has: field }).first();
    // A trial hover moves nothing, but waits until the slider is visible, at rest and not covered.
    // Points measured earlier could be out of date by the time they are touched.
    await slider.hover({ trial: true });
    const at = (across: number) => hand.pointOn(slider, across);
    return { page, hand, at, field: field.first() };
  }

  it.each(PHONE_AND_TABLET)('sends the level at which it is let go (%s)', async (_, viewport) => {
    const { page, hand, at } = await open(viewport);
    // Measured before the drag, so that the tap can follow the release at once.
    const menu = await hand.pointOn(page.getByRole('button', { name: 'Menu' }));
    await hand.drag(await at(0.3), await at(0.99));
    await hand.tap(menu); // a quick tap elsewhere counts too
    await page.getByRole('button', { name: 'Log out' }).waitFor();
    await expect.poll(() => app.operations(LIGHT)).toEqual([['setIntensity', 100]]);
  });

  it('stays where it was after a cancelled drag, and under a finger that scrolls', async () => {
    const { hand, at, field } = await open();
    const level = Number(await field.inputValue());
    await hand.pull(await at(0.5), await at(0.99));
    await expect.poll(() => field.inputValue()).toBe('100');
    await hand.cancel();
    // Not quite straight up, as a thumb does
    const { x, y } = await at(0.5);
    // 45 across and 150 up is more of a scroll than a slide. The field must then have moved up by
    // over 80, which proves that the page did scroll.
    await hand.drag({ x, y }, { x: x - 45, y: y - 150 });
    await expect.poll(async () => (await field.boundingBox())!.y).toBeLessThan(y - 80);

    await field.press('ArrowLeft');
    // One step below the old level shows that the slider went back: from 60 the key gives 59, from
    // a stuck 100 it would give 99. As the sole operation, it also shows that neither gesture sent
    // anything.
    await expect.poll(() => app.operations(LIGHT)).toEqual([['setIntensity', level - 1]]);
  });
});

describe('a shutter’s slider', () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)(
    'sends nothing for a long press, and shows where the knob is held while the shutter moves (%s)',
    async (_, size) => {
      app.change(SHUTTER, { position: 20 });
      const { page, hand } = await app.visit(size, { address: app.deviceAddress(SHUTTER) });
      const detail = page.locator('sh-shutter-detail');
      const at = (share: number) => hand.pointOn(detail.locator('tn-range'), 0.5, share);
      await hand.press(await at(0.8), 700);
      // Leaves time for an operation that is sent late, which an immediate check would miss.
      await page.waitForTimeout(600);
      expect(app.operations(SHUTTER)).toEqual([]);

      await hand.pull(await at(0.3), await at(0.99));
      // The box reports 35 while the knob is held at the end. Figure and ring must stay at 100,
      // and the release must send 100.
      app.change(SHUTTER, { position: 35 });
      await page.waitForTimeout(300);
      expect(await detail.locator('.tn-figure').innerText()).toContain('100');
      expect(
        await detail.locator('.arc').evaluate((arc) => parseFloat(arc.style.strokeDasharray)),
      ).toBe(100);
      await hand.up();
      await expect.poll(() => app.operations(SHUTTER)).toEqual([['setPosition', 100]]);
    },
  );
});

describe('a touch that stops the scrolling dashboard', () => {
  const app = testApp();

  it.each([
    ['a shutter', 'SHUTTER_EXTENDED_WIDGET', SHUTTER, 'tn-range .way'],
    ['a hold-to-run drive', 'GENERIC_DEVICE_DEAD_MAN_WIDGET', LIFT, 'dm-deadman-buttons button'],
  ])('does not move %s', async (_, type, deviceId, selector) => {
    const itemData = app.home.get(SETTINGS).properties['itemData'] as object;
    // Fifteen copies of one widget make the page long enough to scroll. The list is stored as JSON
    // text inside `itemData`, whose other entries are kept.
    const widgetsHome = JSON.stringify(Array(15).fill({ type, deviceId, groupId: '' }));
    app.change(SETTINGS, { itemData: { ...itemData, widgetsHome, favoritesHome: '[]' } });
    const { page, hand } = await app.visit(PHONE);
    // So that most touches hit one
    await page.addStyleTag({ content: 'tn-range { height: 20rem !important }' });
    const controls = page.locator(selector);
    await controls.first().hover({ trial: true });
    // The page title serves as a record: it stays 'touched' only if the touch hit a control and no
    // click came after it.
    await page.evaluate((control) => {
      addEventListener('pointerdown', ({ target }) => {
        document.title = (target as Element).closest(control) ? 'touched' : '';
      });
      addEventListener('click', () => (document.title = 'clicked'));
    }, selector);

    let sent = 0;
    // The browser sends no click after such a touch. Not every touch hits a control
    for (let way = 0; (await page.title()) !== 'touched'; way++) {
      // Read again before each try, as an earlier touch that ended in a click may well have
      // operated the device. Only the last try is judged.
      sent = app.operations(deviceId).length;
      // Up and down take turns, so that the page doesn't run out of room to scroll.
      await hand.swipe({ x: 20, y: 500 }, way % 2 ? 'down' : 'up', 160);
      await page.waitForTimeout(100);
      // All places are read in one call while the page is still moving, and the touch follows
      // directly, because they soon go out of date.
      const places = await controls.evaluateAll((all) =>
        all
          .map((one) => one.getBoundingClientRect())
          .map(({ x, y, width, height }) => ({ x: x + width / 2, y: y + height / 2 })),
      );
      await hand.down(places.find(({ y }) => y > 250)!);
      await hand.up();
      await page.waitForTimeout(800);
    }
    expect(app.operations(deviceId)).toHaveLength(sent);
  });
});
