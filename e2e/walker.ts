import { Request } from 'playwright-core';
import { Visit } from './app';
import { Place } from './places';

/** Goes from place to place, and knows when one is complete. */
export class Walker {
  private readonly underWay = new Set<Request>();

  constructor(private readonly visit: Visit) {
    visit.page
      .on('request', (request) => {
        if (['script', 'fetch', 'xhr'].includes(request.resourceType())) this.underWay.add(request);
      })
      .on('requestfinished', (request) => this.underWay.delete(request))
      .on('requestfailed', (request) => this.underWay.delete(request))
      .on('domcontentloaded', () => this.underWay.clear());
  }

  /** The address, without the panes that are closed. */
  get address(): string {
    return decodeURIComponent(new URL(this.visit.page.url()).hash.slice(2))
      .replace(/(\/\/)?\w+:empty/g, '')
      .replace('(//', '(')
      .replace('()', '');
  }

  async goTo({ address, taps = [] }: Place): Promise<void> {
    const { page, hand, go } = this.visit;
    if (taps.length) {
      await go('about'); // or the page would be as the taps before have left it
      await this.settle();
    }
    await go(address);
    await this.settle();
    for (const selector of taps) {
      const reachable = page.locator(':not([inert] *)').filter({ visible: true });
      await hand.tap(page.locator(selector).and(reachable).last());
      await this.settle();
    }
  }

  /** Long lists build their rows as the user gets near them. */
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

  /** Until nothing is being loaded and nothing more is added to the page. */
  async settle(): Promise<void> {
    const { page } = this.visit;
    const deadline = Date.now() + 20_000;
    let before: number | undefined;
    while (Date.now() < deadline) {
      const now = await page.evaluate(async () => {
        await new Promise((resolve) => setTimeout(() => requestAnimationFrame(resolve), 40));
        const signs = [...document.querySelectorAll('.splash, tn-loading')];
        const isLoading = signs.some((sign) => sign.checkVisibility({ visibilityProperty: true }));
        return isLoading ? NaN : document.querySelectorAll('*').length;
      });
      if (now === before && !this.underWay.size) return;
      before = this.underWay.size ? undefined : now;
    }
    throw new Error(`Still loading: ${this.address}`);
  }
}
