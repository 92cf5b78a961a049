import { Browser, BrowserContextOptions, Page, ViewportSize } from 'playwright-core';
import { Home, Properties } from '../demo/box/home';
import { ANA, USERS, User } from '../demo/box/users';
import { Demo, startDemo } from '../demo/server';
import { launchBrowser } from './browser';
import { Hand } from './hand';

/** Used with touch events. */
export const PHONE = { width: 390, height: 844 };
/** Used with the mouse. */
export const TABLET = { width: 1280, height: 800 };
/** For `it.each`, to test on both. */
export const PHONE_AND_TABLET = [
  ['phone', PHONE],
  ['tablet', TABLET],
] as const;

/** Playwright's options, such as `timezoneId`, `permissions` and `hasTouch`. */
export interface DeviceOptions extends BrowserContextOptions {
  asksConsent?: boolean;
}

export interface VisitOptions extends DeviceOptions {
  user?: User;
  /** The simulated shell, independent of the screen's size. */
  as?: 'desktop' | 'phone' | 'browser';
  /** Address of the page to open after the login. */
  address?: string;
}

/** A browser page on which a user has logged in. */
export interface Visit {
  page: Page;
  hand: Hand;
  /** Opens an address of the app, such as "dashboard", as a link would. */
  go(address: string): Promise<void>;
}

/** The built app in a real browser, with a simulated home of its own. */
export class App {
  demo!: Demo;
  /** Uncaught errors of the app. */
  errors: string[] = [];
  protected browser!: Browser;

  /** For scripts. Tests use `testApp` instead. */
  static async start(options?: Parameters<typeof startDemo>[0]): Promise<App> {
    const app = new App();
    [app.demo, app.browser] = await Promise.all([startDemo(options), launchBrowser()]);
    return app;
  }

  protected constructor(private readonly usualOptions: DeviceOptions = {}) {}

  /** The home of the first box. */
  get home(): Home {
    return this.demo.boxes[0].home;
  }

  /** Changes an item of the home; the box sends the events. */
  change(id: string, changes: Properties): void {
    this.home.change(this.home.get(id), changes);
  }

  /** The operations that the box has executed for an item, such as `[['setIntensity', 40]]`. */
  operations(id: string): [name: string, ...values: unknown[]][] {
    return this.demo.log.entries
      .filter(({ path }) => path.includes(`/${id}/operations/`))
      .map(({ path, body }) => [
        path.split('/').at(-1)!,
        ...((body as { arguments?: unknown[] } | undefined)?.arguments ?? []),
      ]);
  }

  /** The properties of an item that were written, such as `[['itemName', 'Lamp']]`. */
  writes(id: string): [name: string, value: unknown][] {
    return this.demo.log.entries
      .filter(({ method, path }) => method === 'PUT' && path.includes(`/${id}/properties/`))
      .map(({ path, body }) => [path.split('/').at(-1)!, (body as { value?: unknown })?.value]);
  }

  /** Address of the dashboard with a device's page in the detail pane. */
  deviceAddress(id: string): string {
    return `dashboard(detail:device-details/${id}/${this.groupAround(id)})`;
  }

  roomAddress(id: string): string {
    const path: string[] = [];
    for (let group = id; this.groupAround(group); group = this.groupAround(group)!) {
      path.unshift(group);
    }
    return path.length ? `navigation/${path.join('%2F')}` : 'navigation';
  }

  /** Opens the app in a new browser context, without any stored data. */
  async open(address = '/', viewport = PHONE, options: DeviceOptions = {}): Promise<Page> {
    const { asksConsent, ...device } = { ...this.usualOptions, ...options };
    const isMobile = isPhone(viewport);
    const context = await this.browser.newContext({
      viewport,
      isMobile,
      hasTouch: isMobile,
      ...device,
    });
    context.setDefaultTimeout(20_000);
    context.on('weberror', (thrown) =>
      this.errors.push(thrown.error().stack || String(thrown.error())),
    );
    context.on('console', (message) => {
      if (message.text().startsWith('ERROR ')) this.errors.push(message.text());
    });
    if (!asksConsent) await context.addInitScript(declineConsent);
    const page = await context.newPage();
    await page.goto(this.demo.url + address);
    return page;
  }

  /** Logs in in a new browser context, by default as Ana, whose dashboard is full. */
  async visit(viewport = PHONE, options: VisitOptions = {}): Promise<Visit> {
    const { user = ANA, as = 'desktop', address, ...device } = options;
    const shell = as === 'desktop' ? '' : `?as=${as}`;
    const login = `server-discovery/login/${this.demo.boxes[0].serial}`;
    const onward = address ? `?redirectTo=${encodeURIComponent(address)}` : '';
    const start = as === 'browser' ? '' : `#/${login}${onward}`;
    const page = await this.open(`/${shell}${start}`, viewport, device);
    const go = (to: string) => page.evaluate((hash) => void (location.hash = hash), `/${to}`);
    if (as === 'browser') await addBox(page, this.demo.boxes[0].address);
    await logIn(page, user);
    if (as === 'browser' && address) await go(address);
    return { page, go, hand: new Hand(page, device.hasTouch ?? isPhone(viewport)) };
  }

  /** Opens the dashboard, by default of a user who is new to the app. */
  async openHome(viewport = PHONE, user = USERS[0]): Promise<Page> {
    return (await this.visit(viewport, { user })).page;
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.demo.close();
  }

  private groupAround(id: string): string | undefined {
    return [...this.home.all()].find(({ properties }) =>
      (properties['content'] as string[] | undefined)?.includes(id),
    )?.id;
  }
}

const isPhone = ({ width, height }: ViewportSize) => Math.min(width, height) < 600;

/** A plain browser can't search the network, so the box has to be added by its address. */
async function addBox(page: Page, address: string): Promise<void> {
  await page.getByRole('button', { name: 'Add a box' }).click();
  await page.getByLabel('IP address').fill(address);
  await page.keyboard.press('Enter');
}

/** Fills in and submits the login form at once, in any language. */
export async function logIn(page: Page, { login, password }: User): Promise<void> {
  await page.locator('vk-login form').evaluate(
    (form: HTMLFormElement, texts) => {
      for (const input of form.querySelectorAll('input')) {
        if (input.type === 'checkbox') input.checked = true;
        else input.value = texts.shift()!;
        input.dispatchEvent(new Event(input.type === 'checkbox' ? 'change' : 'input'));
      }
      form.requestSubmit();
    },
    [login, password],
  );
  await page.waitForURL(({ hash }) => !hash.includes('server-discovery'));
}

export async function logOut(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Menu' }).click();
  await page.getByRole('button', { name: 'Log out' }).click();
  await page.getByLabel('User name').waitFor();
}

/** Puts the app into the background, as another app in front of it would, or brings it back. */
export async function setHidden(page: Page, isHidden: boolean): Promise<void> {
  await page.evaluate((hidden) => {
    Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, isHidden);
}

/** Otherwise the consent dialog of the first start would cover the page. */
function declineConsent(): void {
  if (origin === 'null') return; // an empty page or a sandboxed frame has no storage
  const opening = indexedDB.open('VARKO__.__TAVRINO_CLIENT');
  opening.onupgradeneeded = () =>
    opening.result.createObjectStore('keyval').put(false, 'user_consent_analytics_accepted');
}
