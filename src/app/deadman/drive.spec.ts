import { Drive } from './drive';

describe('a drive', () => {
  /** Steps are gestures, or the box's answer to the request with that number; negative ones fail. */
  it.each([
    ['stops nothing that was not started', ['stop'], ''],
    ['stops once', ['up', 1, 'stop', 'stop', 2], 'up stop'],
    ['does not wait for the answer to its move', ['down', 'stop'], 'down stop'],
    ['stops a move that failed', ['up', -1, 'stop'], 'up stop'],
    ['stops two fingers at once', ['up', 'down', 'stop', 'stop'], 'up down stop'],
    ['stops again when the stop overtook the move', ['up', 'stop', 2, 1], 'up stop stop'],
    ['does not trust the order of the answers', ['up', 'stop', 1, 2], 'up stop stop'],
    ['stops again when the answer to the move is lost', ['up', 'stop', 2, -1], 'up stop stop'],
    ['leaves a new hold running', ['up', 'stop', 2, 'down', 1], 'up stop down'],
  ] as const)('%s', async (_, steps, expected) => {
    const requests: { name: string; resolve(): void; reject(): void }[] = [];
    const command = (name: string) => () => {
      const outcome = new Promise<void>((resolve, reject) =>
        requests.push({ name, resolve, reject }),
      );
      outcome.catch(() => undefined);
      return outcome;
    };
    const drive = new Drive({ up: command('up'), down: command('down'), stop: command('stop') });

    for (const step of steps) {
      if (step === 'stop') drive.stop();
      else if (typeof step === 'string') drive.start(step);
      else requests[Math.abs(step) - 1][step > 0 ? 'resolve' : 'reject']();
      await Promise.resolve();
    }
    expect(requests.map(({ name }) => name).join(' ')).toBe(expected);
  });
});
