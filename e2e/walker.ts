import { readFileSync } from 'node:fs';
import { Locator, Request } from 'playwright-core';
import { Visit } from './app';
import { Step } from './places';

const PATIENCE = 20_000;
const SHOWN_PAGE = ':is(.pane-page, router-outlet + *):not(.pane-page-covered, ph-placeholder)';
const OVERLAYS =
  ':is(ion-alert, ion-action-sheet, ion-popover, ion-modal):not(.overlay-hidden), nav.open';
const RANDOM_ID = /\w{8}(-\w{4}){3}-\w{12}/g;

const ENGLISH = textsIn('en');

/** All texts of a dictionary in the order of their keys, so that the positions are the same in all languages. */
function textsIn(language: string): string[] {
  const flat = (entry: string | object): string[] =>
    typeof entry === 'string'
      ? [entry]
      : Object.entries(entry)
          .sort(([a], [b]) => a.localeCompare(b))
          .flatMap(([, inner]) => flat(inner));
  return flat(JSON.parse(readFileSync(`assets/i18n/${language}.json`, 'utf8')));
}

/** Opens and leaves places of the app, and waits until they have loaded. */
export class Walker {
  private readonly underWay = new Set<Request>();
  private readonly texts: string[];

  constructor(
    private readonly visit: Visit,
    language = 'en',
  ) {
    this.texts = textsIn(language);
    visit.page
      .on('request', (request) => {
        if (['script', 'fetch', 'xhr'].includes(request.resourceType())) this.underWay.add(request);
      })
      .on('requestfinished', (request) => this.underWay.delete(request))
      .on('requestfailed', (request) => this.underWay.delete(request))
      .on('domcontentloaded', () => this.underWay.clear());
  }

  /** The address without closed panes. */
  get address(): string {
    return decodeURIComponent(new URL(this.visit.page.url()).hash.slice(2))
      .replace(/(\/\/)?\w+:empty/g, '')
      .replace('(//', '(')
      .replace('()', '');
  }

  /** Name of the topmost page. */
  get pageName(): string {
    const path = this.address.split(`${this.pane}:`).at(-1)!;
    return /^(server-discovery\/)?[\w-]*/.exec(path)![0];
  }

  get paneSelector(): string {
    return `.app-split-container > .${this.pane}`;
  }

  /** The topmost dialog or menu or, without one, the topmost page. */
  async top(): Promise<Locator> {
    const { page } = this.visit;
    const overlay = page.locator(OVERLAYS).last();
    if (await overlay.count()) return overlay;
    return page.locator(`${this.paneSelector} > ${SHOWN_PAGE}`).last();
  }

  /** The address, the visible pages and any overlays, as a text to compare. */
  async whereabouts(): Promise<string> {
    const views = await this.visit.page
      .locator(`.app-split-container > * > ${SHOWN_PAGE}, ${OVERLAYS}`)
      .evaluateAll((views) => views.map(({ localName }) => localName));
    return `${this.address.replace(RANDOM_ID, '…')} with ${views.join(', ')}`;
  }

  /** The visible text of the topmost element, without numbers, which change by themselves. */
  async words(): Promise<string> {
    const texts = await (
      await this.top()
    ).evaluateAll((tops) =>
      tops
        .flatMap((top) => [...top.querySelectorAll('*')])
        .filter((element) => element.checkVisibility())
        .flatMap((element) => [...element.childNodes].filter((node) => node instanceof Text))
        .map(({ data }) => data),
    );
    return texts.join(' ').replace(/\P{L}+/gu, ' ');
  }

  async take(steps: Step[]): Promise<void> {
    const { page, hand } = this.visit;
    for (const step of steps) {
      const { selector, isHeld, text }: Exclude<Step, string> =
        typeof step === 'string' ? { selector: this.buttonsNamed(step) } : step;
      const control = await this.find(selector);
      await (isHeld ? hand.press(control) : hand.tap(control));
      if (text) await page.keyboard.type(text);
      await this.settle();
    }
  }

  /** Uses the back or close button of the title bar or, without one, taps beside the element. */
  async leave(): Promise<void> {
    const top = await this.top();
    for (const name of ['Back', 'Close', 'Done', 'OK']) {
      const selector = `.tn-title-bar :is(${this.buttonsNamed(name)}):visible:not([inert] *)`;
      if (await top.locator(selector).count()) return this.take([{ selector }]);
    }
    const { page, hand } = this.visit;
    const backdrop = (await page.locator(OVERLAYS).count()) ? 'body' : this.paneSelector;
    await hand.tap(await hand.pointOn(page.locator(backdrop), 0.02, 0.12));
    await this.settle();
  }

  private get pane(): string {
    const isOpen = (pane: string) => new RegExp(`[(/]${pane}:`).test(this.address);
    return ['actions', 'settings', 'detail'].find(isOpen) ?? 'master';
  }

  /** A selector for buttons with this English name, in English and in the current language. */
  private buttonsNamed(name: string): string {
    return [...new Set([name, ...this.texts.filter((_, i) => ENGLISH[i] === name)])]
      .map((text) => JSON.stringify(text))
      .map(
        (text) => `button[aria-label=${text}], button:text-is(${text}), button :text-is(${text})`,
      )
      .join();
  }

  private async find(selector: string): Promise<Locator> {
    const deadline = Date.now() + PATIENCE;
    while (Date.now() < deadline) {
      const control = (await this.top()).locator(selector).filter({ visible: true }).first();
      if (await control.count()) return control;
      await this.scrollToEnd();
      await this.settle();
    }
    throw new Error(`Nothing to tap at ${this.address}: ${selector}`);
  }

  /** Scrolls down until all rows exist, since long lists create them when they are nearly visible. */
  async scrollToEnd(): Promise<void> {
    const scroll = () =>
      this.visit.page.evaluate(() =>
        [...document.querySelectorAll('.tn-scroll:not([inert] *)')]
          .filter((list) => list.checkVisibility({ visibilityProperty: true }))
          .filter((list) => list.scrollHeight - list.clientHeight - list.scrollTop > 1)
          .map((list) => list.scrollTo({ top: list.scrollHeight, behavior: 'instant' })),
      );
    while ((await scroll()).length) await this.settle();
  }

  /** Waits until all requests have ended and the page no longer grows. */
  async settle(): Promise<void> {
    const { page } = this.visit;
    const deadline = Date.now() + PATIENCE;
    let before: number | undefined;
    while (Date.now() < deadline) {
      const now = await page.evaluate(async () => {
        await new Promise((resolve) => setTimeout(() => requestAnimationFrame(resolve), 40));
        const signs = [...document.querySelectorAll('.splash, tn-loading, .searching, .checking')];
        const isLoading = signs.some((sign) => sign.checkVisibility({ visibilityProperty: true }));
        return isLoading ? NaN : document.querySelectorAll('*').length;
      });
      if (now === before && !this.underWay.size) return;
      before = this.underWay.size ? undefined : now;
    }
    throw new Error(`Still loading: ${this.address}`);
  }
}
