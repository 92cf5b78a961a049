import { BrowserContext, Page } from 'playwright-core';
import { addManyLights } from '../demo/controls/many-lights';
import { ANA } from '../demo/box/users';
import { App, TABLET } from '../e2e/app';
import { median } from './measure';

const STORED_AFTER = 7000;

/** Starts the app and the empty page alternately, with their files in the browser's cache. */
export async function measureStart(app: App, emptyPage: App) {
  addManyLights(app.demo.boxes[0].home, 240); // about 300 devices, with those of the house
  const page = await app.openHome(TABLET, ANA);
  await page.waitForTimeout(STORED_AFTER);
  const emptied = await emptyPage.open('/', TABLET);

  await Promise.all([page.close(), emptied.close()]);

  return median(7, async () => {
    const empty = await timeToUse(emptied.context(), emptyPage.demo.url, 'h1');
    const { usable, drawn } = await timeToUse(page.context(), app.demo.url, 'db-widget-loader');
    return { empty: empty.usable, dashboard: usable, drawn };
  });
}

/** Milliseconds until an element is drawn, and until it can be tapped. */
async function timeToUse(context: BrowserContext, address: string, wanted: string) {
  const page = await context.newPage();
  await page.goto(address, { waitUntil: 'commit' });
  const time = await page.evaluate(async (wanted) => {
    let drawn: number | undefined;
    for (;;) {
      const now = await new Promise<number>(requestAnimationFrame);
      const { x, y, width, height } =
        document.querySelector(wanted)?.getBoundingClientRect() ?? new DOMRect();
      const touched = document.elementFromPoint(x + width / 2, y + height / 2);
      if (!width) continue;
      drawn ??= now;
      if (touched?.closest(wanted)) return { drawn, usable: now };
    }
  }, wanted);
  await page.close();
  return time;
}

/** Size of all files loaded before the first screen, compressed and without the text font, in kB. */
export async function measureDownload(page: Page): Promise<number> {
  await page.waitForTimeout(2000);
  return page.evaluate(() =>
    performance
      .getEntries()
      .filter((entry) => entry instanceof PerformanceResourceTiming)
      .filter(({ name }) => /(\/|\.(js|css|svg|jpg|webp|png|json|woff2))$/.test(name.split('#')[0]))
      .filter(({ name }) => !name.includes('figtree'))
      .filter(({ name }) => !name.includes('/shell/'))
      .reduce((sum, { transferSize }) => sum + transferSize / 1000, 0),
  );
}
