import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject } from 'rxjs';
import { providePlatform } from '../../../platform/provide-platform';
import { DashboardService } from './dashboard.service';
import { PassCodeService } from './pass-code.service';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { TabletService } from '../../tablet.service';

describe('an alarm code on its way to a page', () => {
  const pushDetail = vi.fn();
  let detail$: BehaviorSubject<boolean>;
  let actions$: BehaviorSubject<boolean>;
  let sessionChanges$: Subject<void>;
  let codes: PassCodeService;
  let reference: string;

  beforeEach(() => {
    detail$ = new BehaviorSubject(false);
    actions$ = new BehaviorSubject(false);
    sessionChanges$ = new Subject();
    TestBed.configureTestingModule({
      providers: [
        providePlatform(),
        { provide: TabletService, useValue: { detail$, actions$, pushDetail } },
        { provide: ServerManagerService, useValue: { sessionChanges$ } },
      ],
    });
    codes = TestBed.inject(PassCodeService);
    TestBed.inject(DashboardService).goToDetailView({ id: 'alarm', passCode: '1234' });
    reference = pushDetail.mock.lastCall![1][2];
  });

  it('stands in no address, and is there for the page', () => {
    expect(JSON.stringify(pushDetail.mock.lastCall)).not.toContain('1234');
    detail$.next(false); // an earlier navigation ends
    detail$.next(true);
    expect(codes.read(reference)).toBe('1234');
    expect(codes.keep('1234')).not.toBe(reference);
  });

  it.each([
    ['the page closes', () => detail$, () => detail$.next(false)],
    ['the menu closes', () => actions$, () => actions$.next(false)],
    ['the user logs out', () => detail$, () => sessionChanges$.next()],
  ])('is forgotten when %s', (_, pane, end) => {
    pane().next(true);
    expect(codes.read(reference)).toBe('1234');
    end();
    expect(codes.read(reference)).toBeUndefined();
  });
});
