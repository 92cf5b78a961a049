/*
 * Drags round the dial of a dimmer and compares the level on the page with the levels that reach
 * the box. A finished drag should leave one number in `levelsSent`, and a cancelled one none.
 */
import { PHONE, PHONE_AND_TABLET } from './app';
import { testApp } from './test-app';

const LIGHT = 'fim:device:ground-floor.living-room.ceiling-light';

describe('a dimmer', () => {
  const app = testApp();
  const levelsSent = () => app.operations(LIGHT).map(([, level]) => level);

  it.each(PHONE_AND_TABLET)(
    'follows all round its dial and stays at 100 over the top; one Back leads home (%s)',
    async (_, viewport) => {
      const { page, hand } = await app.visit(viewport);
      await hand.press(page.getByRole('button', { name: 'Ceiling light', pressed: true }).first());
      const dial = page.locator('tn-round-slider');
      // The drag starts at 15. The first five points of `way` lead to 75, and the other four go on
      // through 90 and 98, over the top to 5 and 20. Holding at 100 there keeps a small overshoot
      // from dimming the light to 20.
      const [start, ...way] = await hand.pointsOnDial(dial, 15, 25, 40, 50, 65, 75, 90, 98, 5, 20);

      await hand.pull(start, ...way.slice(0, 5));
      await page.locator('section > .detail').getByText('75%').waitFor();
      await hand.move(...way.slice(5));
      await hand.up();
      await expect.poll(levelsSent).toEqual([100]);

      await page.goBack();
      await page.waitForURL((url) => !url.hash.includes('device-details'));
    },
  );

  it('sends nothing for a cancelled drag on the dial, and follows one finger only', async () => {
    app.change(LIGHT, { intensity: 60 });
    const { page, hand } = await app.visit(PHONE, { address: app.deviceAddress(LIGHT) });
    const shows = (text: string) => page.locator('section > .detail').getByText(text).waitFor();
    const dial = page.locator('tn-round-slider');
    const [at60, at50, at40, at25, at80] = await hand.pointsOnDial(dial, 60, 50, 40, 25, 80);

    await hand.pull(at60, at50, at40);
    await shows('40%');
    await hand.cancel();
    await shows('60%');
    await page.waitForTimeout(600); // longer than the debounce time of a level

    await hand.pull(at40, at25);
    // A second finger lands at 80 while the first rests at 25. Only 25 may be sent, and a late 40
    // from the cancelled drag would show up in the same list.
    await hand.touch('touchStart', at25, at80);
    await hand.up();
    await expect.poll(levelsSent).toEqual([25]);
  });
});
