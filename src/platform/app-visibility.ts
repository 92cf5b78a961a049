import { Observable, fromEvent, map } from 'rxjs';

/** Whether the user sees the app, or has left it for another one. */
export abstract class AppVisibility {
  /** Tells each change: true on return to the app, false when it is left. */
  abstract readonly visible$: Observable<boolean>;
}

export class PageVisibility implements AppVisibility {
  readonly visible$ = fromEvent(document, 'visibilitychange').pipe(map(() => !document.hidden));
}
