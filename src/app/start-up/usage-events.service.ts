/*
 * Logs an event about the user whenever one of its sources emits, and two figures about the groups
 * once per start. The first needs a value from all three sources, so nothing is sent before the
 * user's settings are known. The second waits until the list of groups has been quiet for five
 * seconds, since groups may arrive bit by bit.
 */
import { DestroyRef, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { combineLatest, debounceTime, filter, take } from 'rxjs';
import { clientVersion } from '../../../version';
import { DashboardService } from '../tavrino/services/dashboard.service';
import { FirebaseAnalyticsService } from '../firebase-analytics.service';
import { ServerService } from '../server-service/server.service';
import { GroupService } from '../services-api/groups/group.service';
import { UserService } from '../services-api/users/user.service';
import { toSettings } from '../services-api/users/user-settings';

/** Sends usage events that don't belong to a single screen, about the home and its user. */
@Injectable({ providedIn: 'root' })
export class UsageEventsService {
  constructor(
    private readonly analytics: FirebaseAnalyticsService,
    private readonly users: UserService,
    private readonly dashboard: DashboardService,
    private readonly session: ServerService,
    private readonly groups: GroupService,
    private readonly destroyRef: DestroyRef,
  ) {}

  start(): void {
    combineLatest([
      toSettings(this.users.getCurrentUser()),
      this.dashboard.dashboardHomeOrAway,
      this.session.isLocalConnectionObservable,
    ])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([settings, homeOrAway, isLocalConnection]) =>
        this.analytics.logEvent('userInformations', {
          clientVersion,
          language: settings.language,
          theme: settings.itemData.currentTheme,
          homeOrAway,
          isLocalConnection,
        }),
      );

    // Empty lists are dropped before the pause, so they neither start it nor use up the single
    // result. A home without groups sends nothing.
    this.groups
      .getGroups()
      .pipe(
        filter((groups) => groups.length > 0),
        debounceTime(5000),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((groups) => {
        // Groups whose information hasn't arrived count as 0 and lower the mean.
        const counts = groups.map(({ information }) => information.value?.devices?.length ?? 0);
        // Without a start value, reduce would throw on an empty list, which the filter above rules
        // out.
        const mean = counts.reduce((sum, count) => sum + count) / groups.length;
        this.analytics.logEvent('groups_nb', { value: groups.length });
        this.analytics.logEvent('devices_groups_nb', { value: Math.round(mean * 100) / 100 });
      });
  }
}
