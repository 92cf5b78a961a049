import { CDPSession, Page } from 'playwright-core';

/** The median of several runs for each figure, which is least affected by other load on the machine. */
export async function median<T extends Record<string, number>>(
  rounds: number,
  measure: () => Promise<T>,
): Promise<T> {
  const results: T[] = [];
  for (let round = 0; round < rounds; round++) results.push(await measure());
  const middle = (figure: string) =>
    results.map((result) => result[figure]).sort((one, other) => one - other)[rounds >> 1];
  return Object.fromEntries(Object.keys(results[0]).map((name) => [name, middle(name)])) as T;
}

/** Reads a page's performance data from the browser's debugging protocol. */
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

  /** CPU time of the page's main thread during an action, in milliseconds. */
  async busy(happening: () => Promise<unknown>): Promise<number> {
    const before = await this.taskTime();
    await happening();
    return (await this.taskTime()) - before;
  }

  /** Size of the JavaScript heap in bytes. */
  async memory(): Promise<number> {
    await this.session.send('HeapProfiler.collectGarbage');
    return (await this.session.send('Runtime.getHeapUsage')).usedSize;
  }

  /** The part of it that is compiled code, which grows until all frequently used functions are optimised. */
  async compiledCode(): Promise<number> {
    const chunks: string[] = [];
    const collect = ({ chunk }: { chunk: string }) => chunks.push(chunk);
    this.session.on('HeapProfiler.addHeapSnapshotChunk', collect);
    await this.session.send('HeapProfiler.takeHeapSnapshot');
    this.session.off('HeapProfiler.addHeapSnapshotChunk', collect);

    const { snapshot, nodes } = JSON.parse(chunks.join(''));
    const fields: string[] = snapshot.meta.node_fields;
    const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')];
    const code = snapshot.meta.node_types[type].indexOf('code');
    let bytes = 0;
    for (let node = 0; node < nodes.length; node += fields.length) {
      if (nodes[node + type] === code) bytes += nodes[node + size];
    }
    return bytes;
  }

  /** Frames per second, and the longest time between two frames in milliseconds. */
  frames(seconds: number): Promise<{ rate: number; longest: number }> {
    return this.page.evaluate(async (seconds) => {
      const started = await new Promise(requestAnimationFrame);
      let last = started;
      let count = 0;
      let longest = 0;
      while (last - started < seconds * 1000) {
        const now = await new Promise(requestAnimationFrame);
        longest = Math.max(longest, now - last);
        last = now;
        count++;
      }
      return { rate: (count * 1000) / (last - started), longest };
    }, seconds);
  }

  async metric(wanted: 'TaskDuration' | 'JSEventListeners' | 'Nodes'): Promise<number> {
    const { metrics } = await this.session.send('Performance.getMetrics');
    return metrics.find(({ name }) => name === wanted)!.value;
  }

  private async taskTime(): Promise<number> {
    return (await this.metric('TaskDuration')) * 1000;
  }
}
