import { Page, Response } from 'playwright-core';
import { addManyLights, placeManyLights } from '../demo/controls/many-lights';
import { App, TABLET } from '../e2e/app';
import { Meter, median } from './measure';

/** Milliseconds until the app has finished: it loads after a second and cleans up two seconds after the response. */
const TIDIED_UP = 2300;

/** Measures the loading of the home after a return to the app, with `count` new devices. */
export function measureLoading(app: App, count: number) {
  return median(3, async () => {
    addManyLights(app.home, 0);
    const page = await app.openHome(TABLET);
    await page.waitForTimeout(1000);
    const lights = placeManyLights(app.home, count);

    const meter = await Meter.of(page);
    const memoryBefore = await meter.memory();
    let answer!: Response;
    const loading = await meter.busy(async () => {
      answer = await reload(page);
      await page.waitForTimeout(TIDIED_UP);
    });
    const memory = ((await meter.memory()) - memoryBefore) / count;
    if (memory < 100) throw new Error("The app hasn't taken up the new devices");
    const parsing = await timeToParse(page, answer.url());
    await page.context().close();
    for (const id of lights) app.home.remove(id);
    return { loading, parsing, memory };
  });
}

/** Returns the response with the devices, after the groups have been loaded too. */
async function reload(page: Page): Promise<Response> {
  const answerWith = (type: string) =>
    page.waitForResponse((response) =>
      decodeURIComponent(response.url()).includes(`functionalItemType=${type}`),
    );
  const [devices] = await Promise.all([
    answerWith('DEVICE'),
    answerWith('GROUP'),
    page.evaluate(() => document.dispatchEvent(new Event('visibilitychange'))),
  ]);
  return devices;
}

function timeToParse(page: Page, address: string): Promise<number> {
  return page.evaluate(async (address) => {
    const times: number[] = [];
    while (times.length < 3) {
      const started = performance.now();
      const answer = await fetch(address, { cache: 'no-store' });
      if (!answer.ok) throw new Error(`The box answers ${answer.status}`);
      JSON.parse(await answer.text());
      times.push(performance.now() - started);
    }
    return times.sort((one, other) => one - other)[1];
  }, address);
}
