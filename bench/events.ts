import { setTimeout as wait } from 'node:timers/promises';
import { Page } from 'playwright-core';
import { EVENTS } from '../demo/box/box-server';
import { addManyLights, flood } from '../demo/controls/many-lights';
import { ANA } from '../demo/box/users';
import { App, TABLET } from '../e2e/app';
import { Meter, median } from './measure';

const SECONDS = 2;

/** Measures the time from an event to the repaint of a light's tile in a room of 300, and of a plain text. */
export async function measureRepaint(app: App) {
  const { home } = app.demo.boxes[0];
  addManyLights(home, 300);
  const page = await app.openHome(TABLET);
  await page.context().addInitScript(reportMessages);
  await page.goto(`${app.demo.url}/?room#/navigation/fim:group:many`);
  await page.getByText('Light 10', { exact: true }).waitFor();
  await page.waitForTimeout(3000);

  const [shown, other] = [home.get('fim:device:many:9'), home.get('fim:device:garden.path-lights')];
  const results = await median(41, async () => {
    const view = timeToPaint(page, 'Light 10');
    await wait(30 + Math.random() * 40);
    home.change(shown, { isOn: !shown.properties['isOn'] });
    await view;
    const text = timeToPaint(page);
    await wait(30 + Math.random() * 40);
    home.change(other, { isOn: !other.properties['isOn'] });
    return { view: await view, text: await text };
  });
  await page.close();
  return results;
}

/** Time from the next event until a device's tile (or, without a device, a text) has been repainted. */
function timeToPaint(page: Page, device?: string): Promise<number> {
  return page.evaluate(async (device) => {
    const tiles = [...document.querySelectorAll('tn-product-item-loader')];
    const tile = tiles.find(({ textContent }) => textContent!.trim() === device)!;
    const heading = document.querySelector('h1')!;
    const element = device ? tile : heading;
    const before = element.outerHTML;

    const arrived = await new Promise<number>((resolve) =>
      Object.assign(window, { arrived: resolve }),
    );
    if (!device) heading.textContent = String(arrived);
    do {
      await new Promise((resolve) => setTimeout(resolve));
      await new Promise(requestAnimationFrame);
    } while (element.outerHTML === before);
    await new Promise((resolve) => setTimeout(resolve)); // runs after the repaint
    return performance.now() - arrived;
  }, device);
}

/** Runs in the page before the app, so that `window.arrived` is called for each message from the box. */
function reportMessages(): void {
  const target = window as unknown as { arrived?: (time: number) => void };
  window.WebSocket = class extends WebSocket {
    constructor(address: string | URL) {
      super(address);
      this.addEventListener('message', () => target.arrived?.(performance.now()));
    }
  };
}

/** Sends 1,000 events a second for lights that aren't on screen. For comparison, a second page only parses them. */
export async function measureFlood(app: App) {
  const { home } = app.demo.boxes[0];
  addManyLights(home, 1000);
  const page = await app.openHome(TABLET, ANA);
  const parser = await page.context().newPage();
  await parser.goto(`${app.demo.url}/privacy`);
  await parser.evaluate(
    (address) => {
      new WebSocket(address).onmessage = ({ data }) => JSON.parse(data);
    },
    app.demo.url.replace('http', 'ws') + EVENTS,
  );
  await page.bringToFront();
  await page.waitForTimeout(6000);

  const [meter, parserMeter] = [await Meter.of(page), await Meter.of(parser)];
  const { rate: atRest } = await meter.frames(SECONDS);
  return median(3, async () => {
    let parsing = 0;
    const following = await meter.busy(async () => {
      parsing = await parserMeter.busy(async () => {
        flood(home, 1000, SECONDS);
        await wait(SECONDS * 1000 + 200);
      });
    });
    flood(home, 1000, SECONDS);
    const { rate, longest } = await meter.frames(SECONDS);
    return { following: following / SECONDS, parsing: parsing / SECONDS, rate, longest, atRest };
  });
}
