import { Device } from '../services-api/devices/device';

export type Direction = 'up' | 'down';

/** A motor that runs from `start` to `stop`. */
export class Drive {
  private isRunning = false;

  constructor(private readonly device: Pick<Device, Direction | 'stop'>) {}

  start(direction: Direction): void {
    this.isRunning = true;
    // Requests travel apart: a stop sent before this move was answered may have overtaken it.
    // The order of the answers doesn't tell, so only then it is sent once more.
    const settle = () => {
      if (!this.isRunning) void this.device.stop();
    };
    this.device[direction]().then(settle, settle);
  }

  /** Never waits for the box. A move that failed is stopped too: it may have arrived. */
  stop(): void {
    if (!this.isRunning) return;
    this.isRunning = false;
    void this.device.stop();
  }
}
