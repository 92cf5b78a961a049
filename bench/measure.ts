import { CDPSession, Page } from 'playwright-core';

export const ROUNDS = 5;

export function median(values: number[]): number {
  return [...values].sort((one, other) => one - other)[values.length >> 1];
}

/** The middle of several rounds, one after the other. */
export async function rounds<T extends Record<string, number>>(round: () => Promise<T>): Promise<T> {
  const results: T[] = [];
  for (let index = 0; index < ROUNDS; index++) results.push(await round());
  const middle = (name: string) => median(results.map((result) => result[name]));
  return Object.fromEntries(Object.keys(results[0]).map((name) => [name, middle(name)])) as T;
}

/** Reads what the browser itself knows of a page's work, so that the app needs nothing of its own for it. */
export class Meter {
  static async of(page: Page): Promise<Meter> {
    const session = await page.context().newCDPSession(page);
    await session.send('Performance.enable');
    return new Meter(page, session);
  }

  private constructor(
    private readonly page: Page,
    private readonly session: CDPSession,
  ) {}

  /** How long the page's main thread works while something happens, in milliseconds. */
  async busy(happening: () => Promise<unknown>): Promise<number> {
    const before = await this.taskTime();
    await happening();
    return (await this.taskTime()) - before;
  }

  /** In bytes. */
  async memory(): Promise<number> {
    await this.session.send('HeapProfiler.collectGarbage');
    return (await this.session.send('Runtime.getHeapUsage')).usedSize;
  }

  /** How often a second the page is drawn, and the longest time without a new picture. */
  frames(seconds: number): Promise<{ rate: number; longestPause: number }> {
    return this.page.evaluate(async (seconds) => {
      const nextFrame = () => new Promise<number>(requestAnimationFrame);
      const started = await nextFrame();
      let last = started;
      let count = 0;
      let longestPause = 0;
      while (last - started < seconds * 1000) {
        const now = await nextFrame();
        longestPause = Math.max(longestPause, now - last);
        last = now;
        count++;
      }
      return { rate: (count * 1000) / (last - started), longestPause };
    }, seconds);
  }

  private async taskTime(): Promise<number> {
    const { metrics } = await this.session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000;
  }
}
