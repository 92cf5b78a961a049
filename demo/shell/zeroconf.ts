/*
 * Simulates the network search for boxes by asking the demo home for its list every three seconds.
 */
import { Observable, distinct, from, map, mergeMap, switchMap, timer } from 'rxjs';
import { FoundService, Zeroconf } from '../../src/platform/zeroconf';

const PACE = 3000;

interface Box {
  name: string;
  serial: string;
  address: string;
  on: boolean;
}

/** Announces the boxes of the demo home that are switched on. */
export class DemoZeroconf implements Zeroconf {
  /**
   * Each pair of serial number and address is reported once per subscription, so a box with a new
   * address appears again, but one switched off and on doesn't. Other service types find nothing.
   */
  watch(type: string): Observable<FoundService> {
    return timer(0, PACE).pipe(
      switchMap(async (): Promise<Box[]> => (await fetch('/demo/boxes')).json()),
      mergeMap((boxes) => from(type === '_varko._tcp.' ? boxes.filter(({ on }) => on) : [])),
      distinct(({ serial, address }) => `${serial} ${address}`),
      map(({ name, serial, address }) => ({
        name,
        txt: { sn: serial, ref: 'HOME1' },
        addresses: ['fe80::1', address],
      })),
    );
  }
}
