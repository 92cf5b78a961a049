import { Page, Response } from 'playwright-core';
import { addManyLights } from '../demo/controls/many-lights';
import { App, TABLET } from '../e2e/app';
import { Meter, median } from './measure';

/** On return to the app the whole home is loaded anew, here with that many devices that are new to it. */
export function measureLoading(count: number) {
  return median(3, async () => {
    const app = await App.start();
    const page = await app.openHome(TABLET);
    addManyLights(app.demo.boxes[0].home, count);
    await page.waitForTimeout(4000); // the app hears of the new room, not of its lights

    const meter = await Meter.of(page);
    const memoryBefore = await meter.memory();
    let answer!: Response;
    const loading = await meter.busy(async () => {
      answer = await reload(page);
      await page.waitForTimeout(3000);
    });
    const memory = ((await meter.memory()) - memoryBefore) / count;
    const parsing = await timeToParse(page, answer.url());
    await app.close();
    return { loading, parsing, memory };
  });
}

async function reload(page: Page): Promise<Response> {
  const answer = page.waitForResponse((response) =>
    decodeURIComponent(response.url()).includes('functionalItemType=DEVICE'),
  );
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  return answer;
}

function timeToParse(page: Page, address: string): Promise<number> {
  return page.evaluate(async (address) => {
    const times: number[] = [];
    while (times.length < 5) {
      const started = performance.now();
      const answer = await fetch(address, { cache: 'no-store' });
      if (!answer.ok) throw new Error(`The box answers ${answer.status}`);
      JSON.parse(await answer.text());
      times.push(performance.now() - started);
    }
    return times.sort((one, other) => one - other)[2];
  }, address);
}
