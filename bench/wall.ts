import { Page, Request } from 'playwright-core';
import { Home, Properties } from '../demo/box/home';
import { live } from '../demo/box/life';
import { addManyLights, flood } from '../demo/controls/many-lights';
import { App, TABLET, Visit } from '../e2e/app';
import { themeDocument } from '../theme/theme-document';
import { themes } from '../theme/themes';
import { Meter } from './measure';

const ROUNDS = 10;
const PAGES_A_ROUND = 20;
const MASTER_PAGES = [
  'navigation/fim:group:garden',
  'my-home-status',
  'sequence-list',
  'my-energy',
  'my-cameras',
  'my-alarms',
  'settings',
];
const METER = 'fim:device:basement.utility-room.electricity/fim:group:basement.utility-room';
const CHART = `dashboard(detail:device-measures/${METER}/fim:measure:electricity)`;
const TOP_PAGE = '.pane-page:not(.pane-page-covered)';

/**
 * Simulates a day of a wall tablet that shows every kind of widget. The first measurement ("morning") is made after
 * each page was opened once, the second ("evening") after 200 more pages and ten restarts of the box.
 */
export async function measureWall(app: App) {
  const widgets = showEveryKindOfWidget(app.home);
  addManyLights(app.home, 20);
  live(app.home);
  flood(app.home, 5, Infinity);

  const visit = await app.visit(TABLET);
  const { page, go } = visit;
  await page.clock.install();
  await page.addInitScript(countTimers);
  await page.reload();
  const wall = new Wall(app, visit, await Meter.of(page), widgets);

  const addresses = [
    ...MASTER_PAGES,
    CHART,
    ...oneOfEachType(app.home).map((id) => app.deviceAddress(id)),
  ];
  await wall.showAllWidgets();
  for (const address of addresses) await wall.openAndClose(address);
  await wall.restartBox();
  const morning = await wall.read();
  if (!morning.requests) throw new Error('The cameras ask for no pictures');

  for (let opened = 1; opened <= ROUNDS * PAGES_A_ROUND; opened++) {
    await wall.openAndClose(addresses[opened % addresses.length]);
    if (opened % PAGES_A_ROUND === 0) await wall.restartBox();
  }
  const evening = await wall.read();

  await setHidden(page, true);
  const hidden = await wall.requestsAtRest();
  await setHidden(page, false);
  await go('about');
  await page.locator('db-dashboard').waitFor({ state: 'hidden' });
  const covered = await wall.requestsAtRest();
  return {
    widgets,
    pages: ROUNDS * PAGES_A_ROUND,
    restarts: ROUNDS,
    morning,
    evening,
    hidden,
    covered,
  };
}

class Wall {
  private readonly page: Page;
  private asked: string[] = [];
  private readonly unanswered = new Set<Request>();
  private sockets = 0;

  constructor(
    private readonly app: App,
    private readonly visit: Visit,
    private readonly meter: Meter,
    private readonly widgets: number,
  ) {
    this.page = visit.page;
    this.page.on('request', (request) => {
      // Requests of the simulated shell, which a real one doesn't send
      if (!/^http/.test(request.url()) || request.url().endsWith('/demo/boxes')) return;
      this.asked.push(new URL(request.url()).pathname);
      this.unanswered.add(request);
    });
    this.page.on('requestfinished', (request) => this.unanswered.delete(request));
    this.page.on('requestfailed', (request) => this.unanswered.delete(request));
    this.page.on('websocket', () => this.sockets++);
  }

  /** Scrolls down, since the dashboard creates widgets when they are nearly visible. */
  async showAllWidgets(): Promise<void> {
    await this.page.waitForFunction((count) => {
      const widgets = document.querySelectorAll('db-dashboard .widgets > db-widget-loader');
      widgets[widgets.length - 1]?.scrollIntoView();
      return widgets.length === count;
    }, this.widgets);
    for (const camera of await this.page.locator('ca-camera-widget').all()) {
      await camera.evaluate((camera) => camera.scrollIntoView());
      await camera.locator('ca-camera-preview').waitFor({ state: 'attached' });
    }
  }

  async openAndClose(address: string): Promise<void> {
    const opened = address.includes('device-details')
      ? `.detail > ${TOP_PAGE} [data-qm-component-details]`
      : `section:is(.master, .detail) > ${TOP_PAGE}:not(db-dashboard, :empty)`;
    await this.visit.go(address);
    await this.page.waitForFunction((opened) => !!document.querySelector(opened), opened);
    await this.answers();
    await this.page.goBack();
    await this.page.waitForFunction((opened) => !document.querySelector(opened), opened);
  }

  async restartBox(): Promise<void> {
    const [box, sockets] = [this.app.demo.boxes[0], this.sockets];
    box.restart(0.2);
    await this.page.waitForTimeout(100);
    box.dropSockets();
    await this.page.waitForTimeout(150);
    for (let seconds = 0; this.sockets === sockets; seconds++) {
      if (seconds > 120) throw new Error("The app doesn't return to the box");
      await this.pass(1);
    }
    await this.pass(2);
  }

  async read() {
    await this.showAllWidgets();
    const requests = (await this.requestsOfAMinute()).length;
    // The demo's camera pictures are SVG documents, whose nodes count as the page's. Those of the last minute, up
    // to 1,500 unused nodes, are only freed by a second garbage collection
    await this.meter.memory();
    const memory = await this.meter.memory();
    const elements = await this.meter.metric('Nodes');
    const timers = await this.page.evaluate<number>('waitingTimers.size');
    const listeners = await this.meter.metric('JSEventListeners');
    const code = await this.meter.compiledCode();
    return { memory, code, data: memory - code, elements, listeners, timers, requests };
  }

  /** Paths requested within a minute, after all running requests have ended. */
  private async requestsOfAMinute(): Promise<string[]> {
    await this.pass(10);
    this.asked = [];
    await this.pass(60);
    return [...this.asked];
  }

  /** The same after an hour, when charts also have to load new data. */
  async requestsAtRest(): Promise<string[]> {
    await this.pass(10);
    this.asked = [];
    await this.page.clock.fastForward('01:00:00');
    await this.pass(20);
    return [...this.asked];
  }

  /** Advances the page's clock second by second, each time after all requests have been answered. */
  private async pass(seconds: number): Promise<void> {
    const now = () => this.page.evaluate(() => Date.now());
    const end = (await now()) + seconds * 1000;
    while ((await now()) < end) {
      await this.page.clock.fastForward(1000);
      await this.answers();
    }
  }

  /** Waits for the responses, but at most half a second, since a camera's stream never ends. */
  private async answers(): Promise<void> {
    for (let turn = 0; turn < 50 && this.unanswered.size; turn++)
      await this.page.waitForTimeout(10);
    this.unanswered.clear();
  }
}

const oneOfEachType = (home: Home): string[] => {
  const devices = [...home.all()].filter(
    ({ type, properties }) => type === 'DEVICE' && properties['isVisible'],
  );
  const byType = new Map(
    devices.reverse().map(({ id, properties }) => [properties['deviceType'], id]),
  );
  return [...byType].filter(([type]) => THEME.devices[String(type)]?.details).map(([, id]) => id);
};
const THEME = themeDocument(Object.values(themes)[0]);

/** Adds a widget for each missing kind to Ana's dashboard, and returns their total number. */
function showEveryKindOfWidget(home: Home): number {
  const items = [...home.all()];
  const data = items
    .map(({ properties }) => properties['itemData'] as Properties | undefined)
    .find((data) => data?.['widgetsHome'])!;
  const widgets: Properties[] = JSON.parse(String(data['widgetsHome']));
  for (const deviceId of oneOfEachType(home)) {
    const type = `${home.get(deviceId).properties['deviceType']}_WIDGET`;
    const room = items.find(({ properties }) =>
      (properties['content'] as string[])?.includes(deviceId),
    );
    const isLacking = type in THEME.widgets && !widgets.some((widget) => widget['type'] === type);
    if (isLacking) widgets.push({ type, deviceId, groupId: room?.id });
  }
  data['widgetsHome'] = JSON.stringify(widgets);
  return widgets.length;
}

function setHidden(page: Page, value: boolean): Promise<void> {
  return page.evaluate((value) => {
    Object.defineProperty(document, 'hidden', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, value);
}

/** Runs in the page before the app. It is a text, since the compiler would add helper calls to a function. */
const countTimers = `{
  const { setTimeout, setInterval } = window;
  const waiting = (window.waitingTimers = new Set());
  window.setTimeout = (work, ...rest) => {
    const id = setTimeout((...values) => (waiting.delete(id), work(...values)), ...rest);
    return waiting.add(id), id;
  };
  window.setInterval = (...values) => {
    const id = setInterval(...values);
    return waiting.add(id), id;
  };
  for (const name of ['clearTimeout', 'clearInterval']) {
    const clear = window[name];
    window[name] = (id) => (waiting.delete(id), clear(id));
  }
}`;
