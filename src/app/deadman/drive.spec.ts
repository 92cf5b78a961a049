/*
 * Plays gestures and pauses on a `Drive` whose device talks to a simulated box, then compares the
 * up, down and stop requests that the box received, in order. A case can add one fault that delays
 * or fails the move.
 */
import { TestBed } from '@angular/core/testing';
import { Fault } from '../../../demo/controls/faults';
import { TestBox, connectTo, wait } from '../../testing/test-box';
import { DeviceService } from '../services-api/devices/device.service';
import { Drive } from './drive';

const LIFT = 'fim:device:basement.workshop.projector-lift';

describe('a drive', () => {
  /** Steps are gestures, or pauses in milliseconds. */
  it.each<[string, ('up' | 'down' | 'stop' | number)[], Fault | null, string]>([
    ['stops nothing that was not started', ['stop'], null, ''],
    ['stops once', ['up', 100, 'stop', 'stop'], null, 'up stop'],
    ['stops a move that failed', ['up', 100, 'stop'], { path: '/up', status: 500 }, 'up stop'],
    ['stops two fingers at once', ['up', 'down', 100, 'stop', 'stop'], null, 'up down stop'],
    [
      'stops again once a slow move is answered, which the stop may have overtaken',
      ['up', 'stop'],
      { path: '/up', delay: 1000 },
      'up stop stop',
    ],
    [
      'stops again when the answer to the move is lost',
      ['up', 'stop'],
      { path: '/up', delay: 1000, status: 504 },
      'up stop stop',
    ],
    [
      'leaves a new hold running',
      ['up', 'stop', 10, 'down'],
      { path: '/up', delay: 1000 },
      'up stop down',
    ],
  ])('%s', async (_, steps, fault, expected) => {
    const box = new TestBox();
    connectTo(box);
    await box.login();
    const drive = new Drive(TestBed.inject(DeviceService).get(LIFT)!);
    if (fault) box.faults.add(fault);

    for (const step of steps) {
      // Only pauses are awaited. Gestures without a number between them run synchronously, so in
      // 'up', 'stop' the stop is called before the move can be answered.
      if (typeof step === 'number') await wait(step);
      else if (step === 'stop') drive.stop();
      else drive.start(step);
    }
    // Longer than the 1000 ms by which the faults delay an answer, so that requests sent after it
    // are counted too.
    await wait(3000);
    // A line that ends in `operations/up` gives 'up'. Others give an empty array, which `flatMap`
    // drops.
    const operations = box.requests.flatMap((line) => /operations\/(\w+)$/.exec(line)?.[1] ?? []);
    expect(operations.filter((name) => /^(up|down|stop)$/.test(name)).join(' ')).toBe(expected);
  });
});
