import { Device } from '../services-api/devices/device';

export type Direction = 'up' | 'down';

/** A motor that runs from `start` to `stop`. */
export class Drive {
  private isRunning = false;

  constructor(private readonly device: Pick<Device, Direction | 'stop'>) {}

  start(direction: Direction): void {
    this.isRunning = true;
    void this.device[direction]();
  }

  /** Also stops after a failed command to move, since it may have arrived. */
  stop(): void {
    if (!this.isRunning) return;
    this.isRunning = false;
    void this.device.stop();
  }
}
