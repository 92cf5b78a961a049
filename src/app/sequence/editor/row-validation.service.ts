import { Injectable } from '@angular/core';
import {
  Observable,
  combineLatest,
  debounce,
  debounceTime,
  distinctUntilChanged,
  filter,
  first,
  map,
  merge,
  of,
  shareReplay,
  startWith,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { Theme } from '../../../../theme/theme';
import { clientVersion } from '../../../../version';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { HomestatusManagerService } from '../../services-api/home-statuses/homestatus-manager.service';
import { ClosedItemsService } from '../../services-api/users/closed-items.service';
import { ThemeService } from '../../services-api/users/theme.service';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { changeSequence, followRecord } from '../sequence-record';
import { Anomaly, RowValidation, SequenceLists } from './row-validation';

/** Milliseconds in which a player that joins a group may list no favourites. */
const JOINING_TIME = 3000;

type MaybeItem = DeviceInformation | null | undefined;

const isSameJson = <T>(one: T, other: T) => JSON.stringify(one) === JSON.stringify(other);

/** Removes elements from a sequence that are no longer valid, for example because their device was deleted. */
@Injectable({ providedIn: 'root' })
export class RowValidationService {
  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly homeStatuses: HomestatusManagerService,
    private readonly closedItems: ClosedItemsService,
    private readonly theme: ThemeService,
    private readonly popIns: PopInService,
    private readonly analytics: FirebaseAnalyticsService,
    private readonly serverManager: ServerManagerService,
  ) {}

  /**
   * Validates the elements whenever a list or the theme changes, while subscribed. Emits the valid ones, or null
   * while the validation isn't complete.
   */
  watch(sequence: Device): Observable<SequenceLists | null> {
    const lists$ = followRecord(sequence).pipe(
      filter((record) => !!record),
      map(({ triggers, conditions, actions }) => ({ triggers, conditions, actions })),
      distinctUntilChanged(isSameJson),
    );
    const reported = new Set<string>();
    const corrected = new Set<string>();
    return combineLatest([lists$, this.theme.current]).pipe(
      switchMap(([lists, theme]) => {
        const text = JSON.stringify(lists);
        // Back again: the box has refused to remove elements, or another client has restored them
        if (corrected.has(text)) return of(lists);
        // Nothing is deleted because of outdated information
        return this.groups.followIsUpToDate().pipe(
          first(Boolean),
          switchMap(() => this.validate(lists, theme)),
          tap(({ anomalies, needsWriting, kept }) => {
            for (const anomaly of anomalies) this.report(anomaly, reported);
            if (!needsWriting) return;
            corrected.add(text);
            this.updateSequenceItem(sequence, kept);
          }),
          map(({ kept }) => kept),
          startWith(null),
        );
      }),
    );
  }

  /** Validates the elements when their devices have loaded. */
  private validate(lists: SequenceLists, theme: Theme): Observable<RowValidation> {
    const known = new Map<string, never>();
    const news: Observable<unknown>[] = [of(null)];
    const isClosed$ = this.closedItems.read().pipe(shareReplay(1));
    const ask = (cache: { verify(id: string): Observable<MaybeItem> }) => (id: string) => {
      const answer$ = cache.verify(id).pipe(
        debounce((information) =>
          timer(information?.favoriteList?.length === 0 ? JOINING_TIME : 0),
        ),
        first((information) => information !== undefined),
        // An item without access looks like a deleted one
        switchMap((information) =>
          information
            ? of(information)
            : isClosed$.pipe(map((isClosed) => (isClosed(id) ? undefined : null))),
        ),
      );
      news.push(answer$.pipe(tap((information) => known.set(id, information as never))));
      return undefined;
    };
    // A first validation without any known items, which finds out which ones are needed
    new RowValidation(lists, theme, {
      device: ask(this.devices),
      homeStatus: ask(this.homeStatuses),
    });

    const find = (id: string) => known.get(id);
    return merge(...news).pipe(
      debounceTime(0),
      map(() => new RowValidation(lists, theme, { device: find, homeStatus: find })),
    );
  }

  private updateSequenceItem(sequence: Device, kept: SequenceLists): void {
    changeSequence(sequence, () => kept).then(
      () => this.popIns.showMessage('INVALID_SEQUENCE_ROW'),
      () => undefined, // the error has been shown to the user
    );
  }

  private report(anomaly: Anomaly, reported: Set<string>): void {
    const key = JSON.stringify(anomaly);
    if (reported.has(key)) return;
    reported.add(key);
    const serverVersion = this.serverManager.connectionInformation.value?.server.serverVersion;
    this.analytics.logEvent('Anomaly', {
      category: 'inconsistence sequence',
      ...anomaly,
      ...(anomaly.parameters && { eventData: Date.now(), clientVersion, serverVersion }),
    });
  }
}
