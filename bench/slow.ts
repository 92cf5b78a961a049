/*
 * Measures how long a tap takes to show its effect on a slow processor. Opening a room and
 * switching a light use the same helper, which starts watching a tile in the page, taps, and then
 * collects the time. Going back after each round makes the next one open the room anew.
 */
import { Locator, Page } from 'playwright-core';
import { addManyLights } from '../demo/controls/many-lights';
import { App, TABLET } from '../e2e/app';
import { median } from './measure';

const TILE = 'tn-product-item-loader';

/** Measures opening a room with 300 lights and switching one, with the processor slowed down four times. */
export async function measureSlowTablet(app: App) {
  addManyLights(app.demo.boxes[0].home, 300);
  const page = await app.openHome(TABLET);
  await page.goto(`${app.demo.url}/?slow#/navigation`);
  const door = page.getByRole('button', { name: 'Many lights' });
  await door.waitFor();
  await page.waitForTimeout(3000);
  const session = await page.context().newCDPSession(page);
  // Set only after the page has loaded and settled, so the slowdown affects just the taps.
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  const results = await median(7, async () => {
    const room = await timeToEffect(page, door, 'Light 10');
    // The anchored pattern keeps out `Light 100` and its neighbours, which also contain the text.
    const light = page.locator(TILE).filter({ hasText: /^\s*Light 10\s*$/ });
    const tap = await timeToEffect(page, light.getByRole('button').first(), 'Light 10');
    await page.goBack();
    return { room, tap };
  });
  await page.close();
  return results;
}

/** Time from the end of a tap until a device's tile has been painted or repainted. */
async function timeToEffect(page: Page, control: Locator, device: string): Promise<number> {
  await page.waitForTimeout(1500);
  const watch = await page.evaluateHandle(
    ([selector, device]) => {
      // Capturing on the window sees the event before the app's own handlers. Its `timeStamp` is
      // the moment of the input, so time spent waiting for a busy main thread counts too.
      const time = new Promise<number>((resolve) =>
        addEventListener('pointerup', ({ timeStamp }) => resolve(timeStamp), {
          capture: true,
          once: true,
        }),
      ).then(async (lifted) => {
        const looks: (string | undefined)[] = [];
        for (;;) {
          const tiles = [...document.querySelectorAll(selector)];
          // A missing tile gives `undefined`. On opening a room the change is from `undefined` to
          // markup, on switching a light from one markup to another.
          looks.push(tiles.find(({ textContent }) => textContent!.trim() === device)?.outerHTML);
          if (looks.at(-1) !== looks[0]) break;
          await new Promise(requestAnimationFrame);
        }
        await new Promise((resolve) => setTimeout(resolve)); // runs after the repaint
        return performance.now() - lifted;
      });
      // The promise is wrapped in an object because `evaluateHandle` would wait for a bare one,
      // and the tap that fulfils it comes only afterwards.
      return { time };
    },
    [TILE, device],
  );
  await control.click();
  return watch.evaluate(({ time }) => time);
}
