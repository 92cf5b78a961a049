/*
 * Drives the service with fake sources and a fake clock and collects the logged events in one
 * list. The sources are shared subjects that keep their last value between the tests, so a test
 * must leave them in a state from which the next one can start.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { clientVersion } from '../../../version';
import { DashboardService } from '../tavrino/services/dashboard.service';
import { FirebaseAnalyticsService } from '../firebase-analytics.service';
import { ServerService } from '../server-service/server.service';
import { GroupService } from '../services-api/groups/group.service';
import { UserService } from '../services-api/users/user.service';
import { UsageEventsService } from './usage-events.service';

describe('UsageEventsService', () => {
  const group = (...devices: string[]) => ({ information: new BehaviorSubject({ devices }) });
  const events: [string, object][] = [];
  const currentUser = new BehaviorSubject<object | null>(null);
  const dashboardHomeOrAway = new BehaviorSubject('dashboardHome');
  const isLocalConnectionObservable = new BehaviorSubject(false);
  const groups = new BehaviorSubject<object[]>([]);

  beforeEach(() => {
    vi.useFakeTimers();
    events.length = 0;
    TestBed.configureTestingModule({
      providers: [
        {
          provide: FirebaseAnalyticsService,
          useValue: { logEvent: (...event: [string, object]) => events.push(event) },
        },
        { provide: UserService, useValue: { getCurrentUser: () => currentUser } },
        { provide: DashboardService, useValue: { dashboardHomeOrAway } },
        { provide: ServerService, useValue: { isLocalConnectionObservable } },
        { provide: GroupService, useValue: { getGroups: () => groups } },
      ],
    });
    TestBed.inject(UsageEventsService).start();
  });
  afterEach(() => vi.useRealTimers());

  // The dashboard changes before the login, yet nothing is logged until the settings exist. The
  // probe then reports the same false as before, and still a second, equal event follows, as
  // repeated values aren't filtered out.
  it('describes the user from the login on, again after every probe of the box', () => {
    dashboardHomeOrAway.next('dashboardAway');
    expect(events).toEqual([]);
    const settings = { language: 'FR', itemData: { currentTheme: 'night' } };
    currentUser.next({ settings: new BehaviorSubject(settings) });
    isLocalConnectionObservable.next(false);

    const event = [
      'userInformations',
      {
        clientVersion,
        language: 'FR',
        theme: 'night',
        homeOrAway: 'dashboardAway',
        isLocalConnection: false,
      },
    ];
    expect(events).toEqual([event, event]);
    // Without this the next test would start with a user and log an event that it doesn't expect.
    currentUser.next(null);
  });

  // The second list arrives at 4000 ms and starts the pause of 5000 ms anew, so nothing is sent at
  // 8000 ms but both counts are at 9000 ms. The three groups hold 1, 2 and 2 devices, and 5 / 3 is
  // rounded to 1.67. The list that follows changes nothing.
  it('counts the groups once, when they have come to rest', () => {
    groups.next([group('lamp')]);
    vi.advanceTimersByTime(4000);
    groups.next([group('lamp'), group('lamp', 'door'), group('oven', 'fan')]);
    vi.advanceTimersByTime(4000);
    expect(events).toEqual([]);
    vi.advanceTimersByTime(1000);
    groups.next([group('lamp')]);
    vi.advanceTimersByTime(9000);

    expect(events).toEqual([
      ['groups_nb', { value: 3 }],
      ['devices_groups_nb', { value: 1.67 }],
    ]);
  });
});
