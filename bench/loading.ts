import { Page, Response } from 'playwright-core';
import { addManyLights } from '../demo/controls';
import { App, TABLET } from '../e2e/app';
import { Meter, rounds } from './measure';

/** A return to the app brings the whole home anew: here with that many devices that it doesn't know yet. */
export function measureLoading(devices: number) {
  return rounds(async () => {
    const app = await App.start();
    const page = await app.openHome(TABLET);
    await page.waitForTimeout(3000);
    const meter = await Meter.of(page);
    const memoryBefore = await meter.memory();

    addManyLights(app.demo.boxes[0].home, devices);
    let answer!: Response;
    let longestPause = 0;
    const time = await meter.busy(async () => {
      const frames = meter.frames(4);
      answer = await reload(page);
      ({ longestPause } = await frames);
    });
    const memory = ((await meter.memory()) - memoryBefore) / devices;
    const parsing = await timeToParse(page, answer.url());
    await app.close();
    return { time, longestPause, memory, parsing };
  });
}

async function reload(page: Page): Promise<Response> {
  const answer = page.waitForResponse((response) =>
    response.url().includes('functionalItemType%3DDEVICE'),
  );
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  return answer;
}

function timeToParse(page: Page, address: string): Promise<number> {
  return page.evaluate(async (address) => {
    const text = await (await fetch(address)).text();
    const times = Array.from({ length: 9 }, () => {
      const started = performance.now();
      JSON.parse(text);
      return performance.now() - started;
    });
    return times.sort((one, other) => one - other)[4];
  }, address);
}
