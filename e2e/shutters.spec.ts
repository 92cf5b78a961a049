/*
 * Operates a shutter and a colour lamp through their tiles, sheets and detail pages, and compares
 * what is drawn with the box's properties and its list of operations. That list keeps growing
 * during a test, so later checks either skip its first entries or clear the log beforehand.
 */
import { PHONE_AND_TABLET } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const ROOM = 'fim:group:ground-floor.living-room';
const SHUTTER = 'fim:device:ground-floor.living-room.street-window';
const LAMP = 'fim:device:ground-floor.living-room.floor-lamp';

describe('shutters and colour lights', () => {
  const app = testApp();
  const properties = (id: string) => app.home.get(id).properties;

  it.each(PHONE_AND_TABLET)(
    'a shutter is sent down, stopped on its way, and dragged to a position (%s)',
    async (_, size) => {
      const { page, hand } = await app.visit(size, { address: app.roomAddress(ROOM) });
      const tile = page.getByRole('button', { name: 'Street window' });
      const sheet = page.getByRole('dialog', { name: 'Street window' });
      // The first number of the dash pattern is how much of the ring is drawn, on the same scale
      // as the shutter's position.
      const ring = () =>
        sheet.locator('.arc').evaluate((arc) => parseFloat(arc.style.strokeDasharray));

      await hand.tap(tile);
      await hand.tap(buttonIn(sheet, 'Close'));
      // Stop must come while the shutter is on its way, so this waits until it has visibly moved.
      // The value below 100 then shows that it didn't run to the end.
      await expect.poll(ring).toBeGreaterThan(10);
      await hand.tap(sheet.getByRole('button', { name: 'Stop' }));
      await expect.poll(() => app.operations(SHUTTER)).toEqual([['close'], ['stop']]);
      await expect.poll(ring).toBe(properties(SHUTTER)['position']);
      expect(await ring()).toBeLessThan(100);
      await hand.swipe(await hand.pointOn(sheet, 0.5, 0.1), 'down');
      await sheet.waitFor({ state: 'detached' });

      await hand.press(tile);
      const range = page.locator('sh-shutter-detail tn-range');
      const at = (share: number) => hand.pointOn(range, 0.5, share);
      // The drag passes the middle on its way to 0.99, yet one setPosition may be sent, for the
      // place of release. `slice(2)` skips the close and stop from before.
      await hand.drag(await at(0.2), await at(0.5), await at(0.99));
      await expect.poll(() => app.operations(SHUTTER).slice(2)).toEqual([['setPosition', 100]]);
    },
  );

  it.each(PHONE_AND_TABLET)(
    'a colour and the warmest white are saved, and come back after a reload (%s)',
    async (_, size) => {
      app.change(LAMP, { lightPresets: null, whiteTemperaturePercentage: 0 });
      const { page, hand } = await app.visit(size, { address: app.deviceAddress(LAMP) });
      const detail = page.locator('ln-light-rgb-with-dimmer-detail');
      const tap = async (...names: string[]) => {
        for (const name of names) await hand.tap(buttonIn(detail, name));
      };

      // Preset 2 lands at index 1 and preset 4 at index 3, with null for the empty places. The
      // white is saved as `wti`: temperature 0 and intensity 45, the same 45 as the colour's third
      // number.
      await tap('Save as preset', 'Preset 2, empty', 'White');
      await detail.getByRole('slider', { name: 'White' }).waitFor();
      await tap('Save as preset', 'Preset 4, empty');
      await expect
        .poll(() => properties(LAMP)['lightPresets'])
        .toEqual([
          null,
          { type: 'hsb', hsb: [32, 65, 45], wt: null },
          null,
          { type: 'wt', hsb: null, wt: null, wti: [0, 45] },
        ]);

      await page.reload();
      // Without this, operations from before the reload would count as well. The empty preset 1
      // must add none, preset 2 adds one and preset 4 adds two.
      app.demo.log.clear();
      await tap('Presets', 'Preset 1, empty', 'Preset 2', 'Presets', 'Preset 4');
      await expect
        .poll(() => app.operations(LAMP))
        .toEqual([
          ['setHsb', 32, 65, 45],
          ['setWhiteTemperaturePercentage', 0],
          ['setIntensity', 45],
        ]);
    },
  );
});
