import { ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { AddressInfo, createServer } from 'node:net';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

export interface Size {
  width: number;
  height: number;
}

/** A virtual display (Xvfb), and the programs that run on it with an empty home folder. */
export class Screen {
  private readonly programs: ChildProcess[] = [];
  private display = '';

  private constructor(readonly home: string) {}

  /** The display itself has the tested size, since style sheets ask for the device's size. */
  static async open({ width, height }: Size): Promise<Screen> {
    const screen = new Screen(await mkdtemp(join(tmpdir(), 'browser-')));
    const size = `${width}x${height}x24`;
    const { stdout } = screen.run('Xvfb', '-displayfd', '1', '-screen', '0', size);
    const [display] = await once(stdout!, 'data');
    screen.display = `:${String(display).trim()}`;
    return screen;
  }

  run(command: string, ...args: string[]): ChildProcess {
    const env = {
      ...process.env,
      DISPLAY: this.display,
      HOME: this.home,
      // Without a graphics card
      WEBKIT_DISABLE_DMABUF_RENDERER: '1',
    };
    // In a process group of its own, since a browser starts further processes
    const program = spawn(command, args, {
      env,
      detached: true,
      stdio: ['ignore', 'pipe', 'ignore'],
    });
    this.programs.push(program);
    return program;
  }

  async close(): Promise<void> {
    for (const program of this.programs.reverse()) {
      if (program.exitCode !== null) continue;
      const end = once(program, 'exit');
      process.kill(-program.pid!);
      await end;
    }
    await rm(this.home, { recursive: true, force: true, maxRetries: 9, retryDelay: 100 });
  }
}

export async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  server.close();
  return port;
}
