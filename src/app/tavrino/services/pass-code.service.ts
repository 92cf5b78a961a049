import { Injectable } from '@angular/core';
import { combineLatest, distinctUntilChanged, filter, map, merge } from 'rxjs';
import { v4 as uuid } from 'uuid';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { TabletService } from '../../tablet.service';

/**
 * Alarm codes on their way to the page that needs them. The page's address carries only a random reference,
 * so that no code stands in the history, in a log or in analytics.
 */
@Injectable({ providedIn: 'root' })
export class PassCodeService {
  private readonly codes = new Map<string, string>();

  constructor(tablet: TabletService, manager: ServerManagerService) {
    const panesClose$ = combineLatest([tablet.detail$, tablet.actions$]).pipe(
      map((panes) => panes.some(Boolean)),
      distinctUntilChanged(),
      filter((isAnyOpen) => !isAnyOpen),
    );
    merge(panesClose$, manager.sessionChanges$).subscribe(() => this.codes.clear());
  }

  /** Gives the reference that stands for the code in an address. */
  keep(code: string): string {
    const reference = uuid();
    this.codes.set(reference, code);
    return reference;
  }

  /** The code, until the panes of devices and menus are closed or the user logs out. */
  read(reference: string | null | undefined): string | undefined {
    return this.codes.get(reference ?? '');
  }
}
