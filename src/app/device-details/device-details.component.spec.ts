import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import { PageState } from '../panes/page-state';
import { DeviceService } from '../services-api/devices/device.service';
import { DeviceInformation } from '../services-api/devices/device-information';
import { GroupService } from '../services-api/groups/group.service';
import { TabletService } from '../tablet.service';
import { PopInService } from '../tavrino/services/pop-in.service';
import { ThemeService } from '../services-api/users/theme.service';
import { DeviceDetailsComponent } from './device-details.component';

describe('DeviceDetailsComponent', () => {
  const popDetail = vi.fn();
  const showMessage = vi.fn();
  let information: BehaviorSubject<DeviceInformation | null>;
  let page: PageState;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    information = new BehaviorSubject<DeviceInformation | null>(null);
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        PageState,
        { provide: ActivatedRoute, useValue: { params: of({ deviceId: 'lamp' }) } },
        {
          provide: DeviceService,
          useValue: { get: (id: string) => ({ id, information }), isMissing: () => of(false) },
        },
        { provide: GroupService, useValue: {} },
        { provide: ThemeService, useValue: { current: of({ devices: { LIGHT: {} } }) } },
        { provide: TabletService, useValue: { popDetail } },
        { provide: PopInService, useValue: { showMessage } },
      ],
    });
    page = TestBed.inject(PageState);
  });
  afterEach(() => vi.useRealTimers());

  function open() {
    const fixture = TestBed.createComponent(DeviceDetailsComponent);
    fixture.detectChanges();
    return fixture;
  }
  function cover(isCovered: boolean): void {
    page.shown.set(!isCovered);
    TestBed.tick();
  }

  it.each([
    ['without data', null],
    ['for a type that has no page', { deviceType: 'POOL_COVER', isStable: true }],
  ])('closes after 3 seconds %s, and says why', (_, known) => {
    information.next(known as DeviceInformation | null);
    open();
    vi.advanceTimersByTime(2999);
    expect(popDetail).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(popDetail).toHaveBeenCalledOnce();
    expect(showMessage.mock.calls).toEqual([['DEVICE_NOT_EXISTING', true]]);
  });

  it.each([
    ['data comes in time', () => information.next({ deviceType: 'LIGHT', isStable: true })],
    ['another page covers it', () => cover(true)],
    ['it is closed before', () => TestBed.resetTestingModule()],
  ])('stays quiet when %s', (_, happen) => {
    open();
    vi.advanceTimersByTime(2900);
    happen();
    vi.advanceTimersByTime(10_000);
    expect(popDetail).not.toHaveBeenCalled();
    expect(showMessage).not.toHaveBeenCalled();
  });

  it('starts the 3 seconds anew when it comes up again', () => {
    open();
    cover(true);
    vi.advanceTimersByTime(10_000);
    cover(false);
    vi.advanceTimersByTime(2999);
    expect(popDetail).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(popDetail).toHaveBeenCalledOnce();
  });

  it('tells once each time that the state gets lost, and shows it all the while', () => {
    const fixture = open();
    const notices = [true, false, false, true, undefined].map((isStable, intensity) => {
      information.next({ isStable, intensity });
      fixture.detectChanges();
      return fixture.nativeElement.textContent.trim();
    });
    expect(notices).toEqual(['', 'UNDEFINED_STATE', 'UNDEFINED_STATE', '', 'UNDEFINED_STATE']);
    expect(showMessage.mock.calls).toEqual([['NULL_STATUS'], ['NULL_STATUS']]);
  });
});
