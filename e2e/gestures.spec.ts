/*
 * Checks that the app's gestures arise from real touch and mouse input. The first test makes a
 * long press on a tile and then swipes and pinches on a bare element that records the events it
 * gets; the second clicks with a slightly moving mouse.
 */
import type { Gesture } from '../src/app/tavrino/gestures/gesture-plugin';
import { PHONE, TABLET } from './app';
import { testApp } from './test-app';

describe('gestures', () => {
  const app = testApp();

  it.each([
    ['a finger on a phone', PHONE, 'phone'],
    ['the mouse in a browser', TABLET, 'browser'],
  ] as const)('are made by %s', async (_, viewport, as) => {
    const address = app.roomAddress('fim:group:upstairs');
    const { page, hand } = await app.visit(viewport, { as, address });
    await hand.press(page.locator('na-group-item').getByRole('button', { name: 'Bedroom' }));
    await page.waitForURL(/navigation-group-background\/fim:group:upstairs.bedroom/);

    // An element with listeners for swipes and pinches
    await page.evaluate(() => {
      const surface = document.body.appendChild(document.createElement('output'));
      // Covers the whole page, and `touch-action: none` keeps the browser from taking the drags
      // for scrolling.
      surface.style.cssText = 'position: fixed; inset: 0; z-index: 99; touch-action: none';
      for (const type of ['tap', 'swipedown', 'swipeleft', 'pinchend']) {
        surface.addEventListener(type, ({ scale }: Gesture) => {
          // Collects events in order, with the scale if there is one. A stray `tap` would show up
          // too and fail the comparison.
          surface.title += `${type}${scale ?? ''} `;
        });
      }
    });
    const surface = page.locator('body > output');
    await hand.swipe(surface, 'down');
    await hand.swipe(surface, 'left');
    // `pinch` sends touch events, which throw for a mouse.
    if (hand.isFinger) await hand.pinch(surface, 2);
    await expect
      .poll(() => surface.getAttribute('title'))
      .toBe(`swipedown swipeleft ${hand.isFinger ? 'pinchend2 ' : ''}`);
  });

  it('include a click on a picture during which the mouse moves slightly', async () => {
    const { page, hand } = await app.visit(TABLET);
    const { x, y } = await hand.pointOn(page.locator('tn-group-item-image img').first());
    await hand.drag({ x, y }, { x: x + 6, y });
    await page.waitForURL(/navigation/);
  });
});
