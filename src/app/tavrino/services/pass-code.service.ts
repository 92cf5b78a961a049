import { Injectable, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Observable, filter, merge } from 'rxjs';
import { v4 as uuid } from 'uuid';
import { AppVisibility } from '../../../platform/app-visibility';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';

/**
 * The alarm code that the user has typed for a page. The page's address carries only a random reference,
 * so that no code stands in the history, in a log or in analytics. The code is good for as long as that
 * page stands in its pane and the user stays in the app.
 */
@Injectable({ providedIn: 'root' })
export class PassCodeService {
  /** Whoever comes back to the app may be somebody else: what was typed is theirs no more. */
  readonly userLeaves$: Observable<unknown>;
  private readonly kept = signal<{ reference: string; code: string } | null>(null);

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

  /** Gives the reference that stands for the code in the address, which has to be opened at once. */
  keep(code: string): string {
    const reference = uuid();
    this.kept.set({ reference, code });
    return reference;
  }

  read(reference: string | null | undefined): string | undefined {
    const kept = this.kept();
    return kept?.reference === reference ? kept?.code : undefined;
  }

  /** Whether the page has to ask for it again. After a logout there is nobody to ask. */
  isForgotten(reference: string | null | undefined): boolean {
    return !!reference && !this.read(reference) && !!this.manager.connectionInformation.value;
  }
}
