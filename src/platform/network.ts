import { Observable, fromEvent, map } from 'rxjs';

export abstract class Network {
  /** Emits when the device is back online. */
  abstract readonly online$: Observable<void>;
}

export class BrowserNetwork implements Network {
  readonly online$ = fromEvent(window, 'online').pipe(map(() => undefined));
}
