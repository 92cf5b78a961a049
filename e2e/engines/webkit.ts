/*
 * Starts WebKit's driver on a virtual display and sends each command as an HTTP POST. `start`
 * retries the session request until the driver answers, then stores the session id, which becomes
 * part of the address of all later commands.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { Actions, Engine } from './engine';
import { Screen, Size, freePort } from './screen';

/** Controls WebKit by WebDriver. */
export class WebKit implements Engine {
  /**
   * Empty until the session exists, so that the first request goes to `/session` itself. Later
   * ones go to `/session/<id>/url` and the like.
   */
  private session = '';

  private constructor(
    private readonly screen: Screen,
    private readonly driver: string,
  ) {}

  static async start(size: Size): Promise<WebKit> {
    const [screen, port] = [await Screen.open(size), await freePort()];
    screen.run('WebKitWebDriver', `--port=${port}`);
    const webkit = new WebKit(screen, `http://127.0.0.1:${port}/session`);
    const { sessionId } = (await webkit.connect()) as { sessionId: string };
    webkit.session = `/${sessionId}`;
    await webkit.ask('/window/rect', { x: 0, y: 0, ...size });
    return webkit;
  }

  async open(url: string): Promise<void> {
    await this.ask('/url', { url });
  }

  run(body: string): Promise<unknown> {
    // The driver wraps the script in a function itself, so a `return` in the body works as it is.
    return this.ask('/execute/sync', { script: body, args: [] });
  }

  async act(actions: Actions): Promise<void> {
    await this.ask('/actions', { actions });
  }

  close(): Promise<void> {
    return this.screen.close();
  }

  /** Tries again until the driver has started. */
  private async connect(): Promise<unknown> {
    for (let attempt = 0; ; attempt++) {
      try {
        return await this.ask('', { capabilities: {} });
      } catch (error) {
        // A refused connection and an error answer both lead here. After about ten seconds of
        // pauses the last error is passed on.
        if (attempt > 100) throw error;
        await wait(100);
      }
    }
  }

  private async ask(command: string, body: object): Promise<unknown> {
    const response = await fetch(this.driver + this.session + command, {
      method: 'POST',
      body: JSON.stringify(body),
    });
    // Read before the status is checked, since a failed command carries its message in the same
    // `value`.
    const { value } = (await response.json()) as { value: { message?: string } };
    if (!response.ok) throw new Error(`${command}: ${value.message}`);
    return value;
  }
}
