/*
 * Starts Firefox on a virtual display and steers one tab through JSON messages over a WebSocket.
 * Requests are numbered, and the socket's listener uses that number to hand a reply to the promise
 * that waits for it. The order in `start` matters: the session must exist before a tab can be
 * created, and later calls need that tab's id.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { WebSocket } from 'ws';
import { Actions, Engine } from './engine';
import { Screen, Size, freePort } from './screen';

interface Answer {
  id: number;
  type: 'success' | 'error' | 'event';
  message?: string;
  result: Record<string, unknown>;
}

/** Controls Firefox by WebDriver BiDi. Not headless, since it would then have no mouse. */
export class Firefox implements Engine {
  /**
   * Resolvers of the requests still under way, keyed by request id. An entry goes as soon as its
   * answer arrives.
   */
  private readonly waiting = new Map<number, (answer: Answer) => void>();
  private context = '';
  private count = 0;

  private constructor(
    private readonly screen: Screen,
    private readonly socket: WebSocket,
  ) {
    socket.on('message', (data) => {
      const answer: Answer = JSON.parse(String(data));
      // A message whose id nobody waits for, such as an event without one, is dropped here.
      this.waiting.get(answer.id)?.(answer);
      this.waiting.delete(answer.id);
    });
  }

  static async start(size: Size): Promise<Firefox> {
    const [screen, port] = [await Screen.open(size), await freePort()];
    screen.run('firefox-esr', '--profile', screen.home, '--remote-debugging-port', `${port}`);
    const firefox = new Firefox(screen, await connect(`ws://127.0.0.1:${port}/session`));
    await firefox.ask('session.new', { capabilities: {} });
    const { context } = await firefox.ask('browsingContext.create', { type: 'tab' });
    firefox.context = String(context);
    await firefox.ask('browsingContext.setViewport', { viewport: size });
    return firefox;
  }

  async open(url: string): Promise<void> {
    await this.ask('browsingContext.navigate', { url, wait: 'complete' });
  }

  async run(body: string): Promise<unknown> {
    // The result travels as JSON text, so objects arrive as plain data. A body that returns
    // nothing yields no text, and `run` then returns undefined.
    const { result, exceptionDetails } = await this.ask('script.evaluate', {
      expression: `JSON.stringify((() => { ${body} })())`,
      target: { context: this.context },
      awaitPromise: false,
    });
    if (exceptionDetails) throw new Error((exceptionDetails as { text: string }).text);
    const { value } = result as { value?: string };
    return value && JSON.parse(value);
  }

  async act(actions: Actions): Promise<void> {
    await this.ask('input.performActions', { actions });
  }

  async close(): Promise<void> {
    this.socket.terminate();
    await this.screen.close();
  }

  private async ask(method: string, params: object): Promise<Record<string, unknown>> {
    const id = ++this.count;
    // Session and tab creation run while `context` is still empty and so go without it. Script
    // calls name the tab in their `target` instead.
    const isBound = this.context && !method.startsWith('script.');
    const answer = await new Promise<Answer>((resolve) => {
      this.waiting.set(id, resolve);
      const body = { id, method, params: isBound ? { context: this.context, ...params } : params };
      this.socket.send(JSON.stringify(body));
    });
    if (answer.type === 'error') throw new Error(`${method}: ${answer.message}`);
    return answer.result;
  }
}

/** Tries again until the browser has started. */
async function connect(address: string): Promise<WebSocket> {
  for (let attempt = 0; ; attempt++) {
    const socket = new WebSocket(address);
    const error = await new Promise((end) => socket.once('open', end).once('error', end));
    if (!error) return socket;
    // Gives up with the last error after about 30 seconds of pauses, 100 ms each.
    if (attempt > 300) throw error;
    await wait(100);
  }
}
