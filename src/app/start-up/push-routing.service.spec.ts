/*
 * Plays pushes and logins against the routing service and checks which pages it opens. The fake
 * tablet writes its calls into one list, with master and detail pages noted alike. Time is faked,
 * since the service waits 500 ms before it acts. The subjects and the list are shared by the
 * tests, so the set-up empties the list and logs out before it starts the service.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject } from 'rxjs';
import { NotificationPushService } from '../notification/push/notification-push.service';
import { PushRoutingService } from './push-routing.service';
import { NotificationService } from '../services-api/notifications/notification.service';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { TabletService } from '../tablet.service';
import { MenuService } from '../tavrino/services/menu.service';

describe('PushRoutingService', () => {
  const notifications$ = new Subject<object>();
  const connectionInformation = new BehaviorSubject<object | null>(null);
  const opened: unknown[] = [];

  beforeEach(() => {
    vi.useFakeTimers();
    opened.length = 0;
    connectionInformation.next(null);
    TestBed.configureTestingModule({
      providers: [
        {
          provide: NotificationPushService,
          useValue: {
            notificationsObservable: notifications$,
            notificationErrorObservable: new Subject(),
          },
        },
        { provide: ServerManagerService, useValue: { connectionInformation } },
        {
          provide: NotificationService,
          useValue: {
            // Three answers of the box: an error for refused, null for a deleted notification, and
            // else an object.
            getNotificationById: async (id: string) => {
              if (id === 'refused') throw new Error('The box refuses');
              return id === 'deleted' ? null : { id };
            },
          },
        },
        {
          provide: TabletService,
          useValue: {
            pushMaster: async (...page: unknown[]) => opened.push(page),
            pushDetail: async (...page: unknown[]) => opened.push(page),
          },
        },
      ],
    });
    TestBed.inject(PushRoutingService).initializePushNotifications();
  });
  afterEach(() => vi.useRealTimers());

  const logIn = (serialNumber: string) => connectionInformation.next({ server: { serialNumber } });
  const push = (gatewayId: string, notificationId: string, foreground = false) =>
    notifications$.next({ additionalData: { gatewayId, notificationId, foreground } });

  const details = [['notification-details', ['7']]];
  // A notification of another box leads to that box's login, with the address of the details as
  // the target for afterwards.
  const loginTo = (box: string) => [
    [
      'server-discovery',
      ['login', box],
      {
        queryParams: {
          redirectTo: 'notifications(detail:notification-details/7//settings:empty//actions:empty)',
        },
      },
    ],
  ];

  it.each([
    ['the details', 'BOX2', '7', details],
    ['the journal for one that is deleted', 'BOX2', 'deleted', [['notifications']]],
    ['the login of another box', 'BOX3', '7', loginTo('BOX3')],
    ['the login of a box left before', 'BOX1', '7', loginTo('BOX1')],
  ])('opens %s', async (_, box, notification, expected) => {
    const menu = TestBed.inject(MenuService);
    menu.open();
    // Both logins come before the push, so BOX2 is the current box when the page is chosen. A push
    // from BOX1 therefore needs a login again.
    logIn('BOX1');
    logIn('BOX2');
    push(box, notification);
    await vi.advanceTimersByTimeAsync(500);
    expect(opened).toEqual(expected);
    expect(menu.isOpen$.value).toBe(false);
  });

  // The pause starts with the login and not with the push: after 5000 ms without a box and 499 ms
  // with one, nothing has opened yet.
  it('waits for the first login', async () => {
    push('BOX1', '7');
    await vi.advanceTimersByTimeAsync(5000);
    logIn('BOX1');
    await vi.advanceTimersByTimeAsync(499);
    expect(opened).toEqual([]);
    await vi.advanceTimersByTimeAsync(1);
    expect(opened).toEqual(details);
  });

  // The third push is dropped before the pause, as it came in the foreground, so it can't replace
  // the second, which wins over the first.
  it('follows the last of several, but none that came while the app was open', async () => {
    logIn('BOX1');
    push('BOX1', 'deleted');
    push('BOX1', '7');
    push('BOX1', 'deleted', true);
    await vi.advanceTimersByTimeAsync(500);
    expect(opened).toEqual(details);
  });

  // The rejected lookup opens no page, and it must not end the subscription, or the second push
  // would be lost.
  it('goes on after a lookup that failed', async () => {
    logIn('BOX1');
    push('BOX1', 'refused');
    await vi.advanceTimersByTimeAsync(500);
    push('BOX1', '7');
    await vi.advanceTimersByTimeAsync(500);
    expect(opened).toEqual(details);
  });
});
