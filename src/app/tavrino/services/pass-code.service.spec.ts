/*
 * Checks how long a typed alarm code can be read and when the page must ask for it again. Each
 * test starts with the code 1234 kept through the dashboard service and its reference in the
 * current address. Navigation, visibility and session are subjects that the tests emit on, and
 * time is faked.
 */
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, Router } from '@angular/router';
import { BehaviorSubject, Subject } from 'rxjs';
import { AppVisibility } from '../../../platform/app-visibility';
import { providePlatform } from '../../../platform/provide-platform';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { TabletService } from '../../tablet.service';
import { DashboardService } from './dashboard.service';
import { PassCodeService } from './pass-code.service';

describe('an alarm code for a page', () => {
  const pushDetail = vi.fn();
  const events = new Subject<NavigationEnd>();
  const visible$ = new Subject<boolean>();
  const sessionChanges$ = new Subject<void>();
  const connectionInformation = new BehaviorSubject<object | null>(null);
  let codes: PassCodeService;
  let reference: string;
  const go = (url: string) => events.next(new NavigationEnd(0, url, url));

  beforeEach(() => {
    vi.useFakeTimers();
    // The subject outlives each test, and the logout case leaves null in it, which would make
    // isForgotten false.
    connectionInformation.next({});
    TestBed.configureTestingModule({
      providers: [
        providePlatform(),
        { provide: AppVisibility, useValue: { visible$ } },
        { provide: Router, useValue: { events } },
        { provide: TabletService, useValue: { pushDetail } },
        { provide: ServerManagerService, useValue: { sessionChanges$, connectionInformation } },
      ],
    });
    codes = TestBed.inject(PassCodeService);
    TestBed.inject(DashboardService).goToDetailView({ id: 'alarm', passCode: '1234' });
    // The second argument of pushDetail is the list of id, room and reference.
    reference = pushDetail.mock.lastCall![1][2];
    go(`/dashboard(detail:device-details/alarm/hall/${reference})`);
    return () => vi.useRealTimers();
  });

  it('is in no address, and is kept while the page exists', () => {
    expect(JSON.stringify(pushDetail.mock.lastCall)).not.toContain('1234');
    // The address changes but still contains the reference, so the code stays.
    go(`/dashboard(detail:device-details/alarm/hall/${reference}//settings:zones)`);
    visible$.next(true);
    expect(codes.read(reference)).toBe('1234');
    expect(codes.keep('1234')).not.toBe(reference);
  });

  it('is kept for its full time, although one was typed before', () => {
    // The first code's timer would fire at 120 s, only 10 s after the second code was typed. It
    // must be cleared, or the newer code would be gone at 220 s, when it is 110 s old.
    vi.advanceTimersByTime(110_000);
    const newer = codes.keep('5678');
    vi.advanceTimersByTime(110_000);
    expect(codes.read(newer)).toBe('5678');
  });

  it.each([
    ['the page closes', true, () => go('/dashboard(detail:empty)')],
    ['another page takes its place', true, () => go('/dashboard(detail:device-details/lamp)')],
    ['the app is left', true, () => visible$.next(false)],
    ['the page stays open for minutes', true, () => vi.advanceTimersByTime(120_000)],
    [
      'the user logs out',
      false,
      () => {
        // With no connection, isForgotten is false although the code is gone.
        connectionInformation.next(null);
        sessionChanges$.next();
      },
    ],
  ])('is forgotten when %s; asked for again: %s', (_, isAskedFor, happen) => {
    happen();
    expect([codes.read(reference), codes.isForgotten(reference)]).toEqual([undefined, isAskedFor]);
  });
});
