import { Observable, distinct, from, map, mergeMap, switchMap, timer } from 'rxjs';
import { FoundService, Zeroconf } from '../../src/platform/zeroconf';

const PACE = 3000;

interface Box {
  name: string;
  serial: string;
  address: string;
  on: boolean;
}

/** The boxes of the demo home announce themselves as long as they have power. */
export class DemoZeroconf implements Zeroconf {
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
