/*
 * Tests the tile, the detail page and the dashboard widget of a device with a level against a real
 * `Device` whose sending methods are mocked. Taps, presses and slider events go in through the
 * DOM; the tests then check what was called on the lamp, whether the details were opened and what
 * is shown. Before each test a new lamp is made and the shared mocks are cleared, so no calls
 * carry over.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, of } from 'rxjs';
import { themeDocument } from '../../../../../theme/theme-document';
import { themes } from '../../../../../theme/themes';
import { setInputs } from '../../../../testing/set-inputs';
import { DashboardService } from '../../services/dashboard.service';
import { FirebaseAnalyticsService } from '../../../firebase-analytics.service';
import { Device } from '../../../services-api/devices/device';
import { DeviceService } from '../../../services-api/devices/device.service';
import { GroupService } from '../../../services-api/groups/group.service';
import { UserService } from '../../../services-api/users/user.service';
import { TabletService } from '../../../tablet.service';
import { DimmerItemSkeletonComponent } from './dimmer-item-skeleton.component';
import { DimmerOnOffDetailSkeletonComponent } from './dimmer-on-off-detail-skeleton.component';
import { DimmerWidgetSkeletonComponent } from './dimmer-widget-skeleton.component';
import { provideGestures } from '../../gestures/provide-gestures';
import { ThemeService } from '../../../services-api/users/theme.service';

const switching = { functionOn: 'switchOn', functionOff: 'switchOff', stateParameter: 'isOn' };

describe('dimmer views', () => {
  let lamp: Device;
  const goToDetailView = vi.fn();
  const logDevice = vi.fn();

  beforeEach(() => {
    vi.clearAllMocks();
    lamp = new Device('lamp', { deviceType: 'LIGHT', isStable: true, isOn: true, intensity: 60 });
    // Ignores the operation's name and values and reports the third argument, the effect, back to
    // the lamp at once. Later steps depend on this: a second click reads the state that the first
    // one left.
    const show = async (_name: string, _values?: unknown[], effect?: object) =>
      lamp.takeReport(effect ?? {});
    vi.spyOn(lamp, 'operate').mockImplementation(show as typeof lamp.operate);
    vi.spyOn(lamp, 'operateSoon').mockImplementation(show as typeof lamp.operateSoon);
    TestBed.configureTestingModule({
      providers: [
        provideGestures(),
        provideTranslateService({ lang: 'en' }),
        { provide: DeviceService, useValue: { get: () => lamp } },
        { provide: GroupService, useValue: { get: () => null } },
        { provide: FirebaseAnalyticsService, useValue: { logDevice } },
        { provide: TabletService, useValue: {} },
        { provide: ThemeService, useValue: { current: of(themeDocument(themes['multicolour'])) } },
        { provide: DashboardService, useValue: { goToDetailView } },
        { provide: UserService, useValue: { getCurrentUser: () => new BehaviorSubject(null) } },
      ],
    });
  });

  // Checks on the way that each `operateSoon` call was for `setIntensity` and keeps its first
  // value, so [80, 85] means two calls in that order.
  const levelsSent = () =>
    vi.mocked(lamp.operateSoon).mock.calls.map(([name, [level]]) => {
      expect(name).toBe('setIntensity');
      return level;
    });

  function show(type: Type<unknown>, inputs: Record<string, unknown>) {
    const fixture = TestBed.createComponent(type);
    setInputs(fixture, inputs);
    const find = (selector: string) => fixture.nativeElement.querySelector(selector);
    return { find, redraw: () => fixture.detectChanges() };
  }

  describe('tile', () => {
    // Each row holds the title, the inputs, the expected effect of a tap and that of a long press.
    // The lamp is on, so a tap that switches needs `functionOff`; the last row removes it, and the
    // tap must then call nothing.
    it.each([
      ['opens the details', {}, 'details', 'details'],
      ['does nothing', { noActionOnClick: true }, 'nothing', 'nothing'],
      ['switches in a widget', { isWidget: true }, 'switch', 'details'],
      [
        'leaves a long press to others',
        { goToDetailsOnClick: false, goToDetailsOnLongPress: false },
        'switch',
        'longPress',
      ],
      ['has nothing to switch', { isWidget: true, functionOff: undefined }, 'nothing', 'details'],
    ])('%s', (_, inputs, tap, press) => {
      const fixture = TestBed.createComponent(DimmerItemSkeletonComponent);
      const longPress = vi.fn();
      fixture.componentInstance.longPress.subscribe(longPress);
      setInputs(fixture, { device: lamp, ...switching, ...inputs });
      const button = fixture.nativeElement.querySelector('button');
      // Names the effects since the last look and clears the mocks, so that the tap's call isn't
      // counted again for the press. Two effects at once would give a text such as
      // `details,switch` and fail the comparison.
      const done = () => {
        const effects = { details: goToDetailView, switch: lamp.operate, longPress };
        const names = Object.entries(effects).filter(
          ([, effect]) => vi.mocked(effect).mock.calls[0],
        );
        vi.clearAllMocks();
        return names.map(([name]) => name).join() || 'nothing';
      };

      button.dispatchEvent(new Event('tap', { cancelable: true }));
      expect(done()).toBe(tap);
      button.dispatchEvent(new Event('press', { cancelable: true }));
      expect(done()).toBe(press);
    });
  });

  describe('details', () => {
    let find: ReturnType<typeof show>['find'];
    let redraw: () => void;
    const level = () => {
      redraw();
      return find('.level').textContent.trim();
    };
    /** Sends a pointer event at a level on a ring of 200 × 200 px. */
    function point(type: string, percent: number): void {
      // A full turn is 100 percent, clockwise from the top: 25 percent gives a quarter turn, so
      // the pointer lands at x = 190, y = 100.
      const angle = (percent / 50) * Math.PI;
      const event = new PointerEvent(type, {
        isPrimary: true,
        clientX: 100 + 90 * Math.sin(angle),
        clientY: 100 - 90 * Math.cos(angle),
      });
      find('.grip').dispatchEvent(event);
    }

    beforeEach(() => {
      ({ find, redraw } = show(DimmerOnOffDetailSkeletonComponent, {
        device: lamp,
        valueParameter: 'intensity',
        functionSetValue: 'setIntensity',
        format: 'PERCENTAGE',
      }));
      const grip = find('.grip');
      // A dispatched event has no active pointer that could be captured, so the browser's own
      // method would throw.
      grip.setPointerCapture = () => undefined;
      // Puts the ring's centre at (100, 100), the point from which `point` reckons.
      grip.getBoundingClientRect = () => ({ left: 0, top: 0, width: 200, height: 200 });
    });

    it('stays at 100 when dragged over the top, and sends that when let go', () => {
      point('pointerdown', 60);
      // Between 95 and 3 the pointer passes the top, which must hold the level at 100 instead of
      // dropping it to 3; moving on to 20 changes nothing.
      for (const percent of [80, 95, 3, 20]) point('pointermove', percent);
      expect(level()).toBe('100%');
      expect(lamp.operateSoon).not.toHaveBeenCalled();

      point('pointerup', 20);
      expect(levelsSent()).toEqual([100]);
    });

    it('follows the box without sending anything back, but not while the handle is held', () => {
      lamp.takeReport({ intensity: 30 });
      expect(level()).toBe('30%');

      // The report of 70 must not pull the handle away from 40. Losing the capture ends the hold
      // without sending a level, and the report of 50 is followed again.
      point('pointerdown', 30);
      point('pointermove', 40);
      lamp.takeReport({ intensity: 70 });
      expect(level()).toBe('40%');
      point('lostpointercapture', 30);
      lamp.takeReport({ intensity: 50 });
      expect(level()).toBe('50%');
      expect(lamp.operateSoon).not.toHaveBeenCalled();
    });

    it('switches with the button in the middle', () => {
      // The lamp starts on, so the first click sends `switchOff`; its effect turns `isOn` false,
      // which makes the second click send `switchOn`.
      find('.device').click();
      expect(lamp.information.value!.isOn).toBe(false);
      find('.device').click();
      expect(vi.mocked(lamp.operate).mock.calls.map(([name]) => name)).toEqual([
        'switchOff',
        'switchOn',
      ]);
      expect(logDevice).toHaveBeenLastCalledWith('switchOn', expect.anything(), 'detail view');
    });
  });

  it('sends the level of a widget when the slider is let go, each time', () => {
    const { find, redraw } = show(DimmerWidgetSkeletonComponent, {
      widget: { type: 'LIGHT_WIDGET', deviceId: 'lamp', groupId: '' },
      functionSetValue: 'setIntensity',
      ...switching,
    });
    const slider = find('tn-range input');
    // Sets the element's value before the event, as a browser does when the user drags.
    const dispatch = (type: string, value: number) =>
      Object.assign(slider, { value }).dispatchEvent(new Event(type));

    dispatch('input', 80);
    redraw();
    expect(slider.value).toBe('80');
    expect(lamp.operateSoon).not.toHaveBeenCalled();
    // The second `change` comes without an `input` before it and must still send its level.
    dispatch('change', 80);
    dispatch('change', 85);
    expect(levelsSent()).toEqual([80, 85]);
  });
});
