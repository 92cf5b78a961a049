import { Observable, fromEvent, map } from 'rxjs';

export abstract class Network {
  /** The device has found a network again. */
  abstract readonly online$: Observable<void>;
}

export class BrowserNetwork implements Network {
  readonly online$ = fromEvent(window, 'online').pipe(map(() => undefined));
}
