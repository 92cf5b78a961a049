import { Observable, fromEvent, map } from 'rxjs';

/** Whether the app is visible or in the background. */
export abstract class AppVisibility {
  /** Emits true when the user returns to the app, and false when it goes to the background. */
  abstract readonly visible$: Observable<boolean>;
}

export class PageVisibility implements AppVisibility {
  readonly visible$ = fromEvent(document, 'visibilitychange').pipe(map(() => !document.hidden));
}
