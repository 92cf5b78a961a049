/*
 * Runs the browser's socket against real servers on this computer: one that speaks WebSocket, and
 * one that accepts connections but stays silent. The callbacks record what happens, and `open`
 * returns the function that closes the socket.
 */
import { AddressInfo, createServer } from 'node:net';
import { WebSocketServer } from 'ws';
import { Credentials } from '../../discovery/credentials';
import { BrowserEventSocket } from './event-socket';

describe('BrowserEventSocket', () => {
  // Port 0 lets the system choose a free one, which the tests read from `address()`.
  const box = new WebSocketServer({ port: 0, host: '127.0.0.1' });
  afterAll(() => box.close());

  it('reads messages, drops those that it cannot read, and closes', async () => {
    box.on('connection', (socket) => {
      // The second message is cut off, so it isn't valid JSON.
      ['{"id":1}', '{"id":', '{"id":2}'].forEach((message) => socket.send(message));
    });
    const events: unknown[] = [];
    const { port } = box.address() as AddressInfo;

    const close = new BrowserEventSocket().open(`ws://127.0.0.1:${port}`, new Credentials(), {
      opened: () => events.push('opened'),
      received: (message) => events.push(message),
      failed: () => events.push('failed'),
      closed: () => events.push('closed'),
    });
    // Comparing the whole list also shows that the unreadable message doesn't count as a failure.
    await vi.waitFor(() => expect(events).toEqual(['opened', { id: 1 }, { id: 2 }]));

    close();
    await vi.waitFor(() => expect(events.at(-1)).toBe('closed'));
  });

  it('gives up a socket that gets no answer', async () => {
    // A plain TCP server never answers the WebSocket handshake, so the socket neither opens nor
    // fails by itself.
    const silentBox = createServer().listen(0, '127.0.0.1');
    await new Promise((resolve) => silentBox.once('listening', resolve));
    const { port } = silentBox.address() as AddressInfo;
    // Has to come before `open`, so that its time limit runs on the fake clock. Other timers and
    // the network stay real.
    vi.useFakeTimers({ toFake: ['setTimeout'] });
    const closed = new Promise<void>((resolve) => {
      new BrowserEventSocket().open(`ws://127.0.0.1:${port}`, new Credentials(), {
        opened: () => {},
        received: () => {},
        failed: () => {},
        closed: () => resolve(),
      });
    });

    // Lets 20 seconds pass at once, enough for the socket to be given up.
    vi.advanceTimersByTime(20_000);
    vi.useRealTimers();

    await closed;
    silentBox.close();
  });
});
