import { Browser, Page, chromium } from 'playwright-core';
import { Demo, startDemo } from '../demo/server';
import { USERS } from '../demo/box/users';

export const PHONE = { width: 390, height: 844 };
export const TABLET = { width: 1280, height: 800 };
/** For what has to work on both. */
export const PHONE_AND_TABLET = [
  ['phone', PHONE],
  ['tablet', TABLET],
] as const;

/** The built app in a real browser, with a simulated home of its own. */
export class App {
  static async start(options?: Parameters<typeof startDemo>[0]): Promise<App> {
    const executablePath = process.env['CHROMIUM'] ?? '/usr/bin/chromium';
    return new App(await startDemo(options), await chromium.launch({ executablePath }));
  }

  private constructor(
    readonly demo: Demo,
    private readonly browser: Browser,
  ) {}

  /** Opens the app as on a new device, which remembers nothing. */
  async open(address = '/', viewport = PHONE, { asksConsent = false } = {}): Promise<Page> {
    const context = await this.browser.newContext({ viewport });
    if (!asksConsent) await context.addInitScript(declineConsent);
    const page = await context.newPage();
    page.setDefaultTimeout(10_000);
    await page.goto(this.demo.url + address);
    return page;
  }

  /** Logs a user in on a new device, who comes to the dashboard. */
  async openHome(viewport = PHONE, { login, password } = USERS[0]): Promise<Page> {
    const page = await this.open('/#/server-discovery/login/AB12CD34', viewport);
    await page.getByLabel('User name').fill(login);
    await page.getByLabel('Password').fill(password);
    await page.getByLabel('I accept the').check();
    await page.getByLabel('Stay logged in').check();
    await page.getByRole('button', { name: 'Log in' }).click();
    await page.waitForURL('**/#/dashboard*');
    return page;
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.demo.close();
  }
}

/** Else the question of the first start would lie over what a test wants to touch. */
function declineConsent(): void {
  const opening = indexedDB.open('VARKO__.__TAVRINO_CLIENT');
  opening.onupgradeneeded = () =>
    opening.result.createObjectStore('keyval').put(false, 'user_consent_analytics_accepted');
}
