import { Device } from '../services-api/devices/device';

export type Direction = 'up' | 'down';

/** The error service has told the user. */
const ignore = () => undefined;

/** A motor that runs from `start` to `stop`. */
export class Drive {
  /** The moves since the last stop, as the box's answers to them. */
  private readonly moves: Promise<void>[] = [];

  constructor(private readonly device: Pick<Device, Direction | 'stop'>) {}

  start(direction: Direction): void {
    this.moves.push(this.device[direction]());
  }

  /** Does nothing while the motor wasn't started. A move that failed is stopped too: it may have arrived. */
  stop(): void {
    const moves = this.moves.splice(0);
    if (moves.length === 0) return;
    let isStopAnswered = false;
    void this.device.stop().then(() => (isStopAnswered = true), ignore);

    // Requests travel apart. A move that the box takes after its stop would run on for good.
    for (const move of moves) {
      void move.then(() => {
        if (isStopAnswered && this.moves.length === 0) void this.device.stop();
      }, ignore);
    }
  }
}
