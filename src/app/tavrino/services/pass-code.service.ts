import { Injectable, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Observable, filter, merge } from 'rxjs';
import { v4 as uuid } from 'uuid';
import { AppVisibility } from '../../../platform/app-visibility';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';

/**
 * For how many milliseconds a code is kept. On a wall tablet the alarm's page stays open while everybody leaves the
 * house: a burglar could disarm it there.
 */
export const CODE_TIME = 120_000;

/**
 * Keeps the alarm code that the user has typed for a page. The page's address contains only a random reference,
 * so that the code never gets into the history, a log or analytics. The code is forgotten when the page closes
 * or the user leaves the app, and after some time.
 */
@Injectable({ providedIn: 'root' })
export class PassCodeService {
  /** Emits when the app is hidden or the user logs out: the next person to use it may be somebody else. */
  readonly userLeaves$: Observable<unknown>;
  private readonly kept = signal<{ reference: string; code: string } | null>(null);
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    router: Router,
    visibility: AppVisibility,
    private readonly manager: ServerManagerService,
  ) {
    const pageLeaves$ = router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      filter(({ url }) => !url.includes(this.kept()?.reference ?? '')),
    );
    this.userLeaves$ = merge(
      visibility.visible$.pipe(filter((isVisible) => !isVisible)),
      manager.sessionChanges$,
    );
    merge(pageLeaves$, this.userLeaves$).subscribe(() => this.kept.set(null));
  }

  /** Stores a code and returns its reference. The page's address has to be opened right after. */
  keep(code: string): string {
    const reference = uuid();
    this.kept.set({ reference, code });
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.kept.set(null), CODE_TIME);
    return reference;
  }

  read(reference: string | null | undefined): string | undefined {
    const kept = this.kept();
    return kept?.reference === reference ? kept?.code : undefined;
  }

  /** Whether the page has to ask for the code again; false after a logout. */
  isForgotten(reference: string | null | undefined): boolean {
    return !!reference && !this.read(reference) && !!this.manager.connectionInformation.value;
  }
}
