/*
 * Runs the shutter views against a simulated home and checks both what they draw and which
 * commands they send. show() sets up the connection, logs in, creates one view and returns helpers
 * that change the device, click, and list the commands sent. Each helper that acts waits and
 * redraws before it resolves, so the tests must await it before they look at the element.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideViews } from '../../testing/provide-views';
import { setInputs } from '../../testing/set-inputs';
import { TestBox, connectTo, wait } from '../../testing/test-box';
import { DeviceService } from '../services-api/devices/device.service';
import { ShutterBlindWidgetComponent } from './shutter-blind-widget.component';
import { ShutterContextMenuComponent } from './shutter-context-menu.component';
import { ShutterDetailComponent } from './shutter-detail.component';
import { ShutterExtendedWidgetComponent } from './shutter-extended-widget.component';

const PLAIN = 'fim:device:upstairs.bedroom.bedroom-shutter';
const BLIND = 'fim:device:ground-floor.living-room.terrace-blind';

/**
 * Widgets take an object with the device's ID, other views the device itself; as chooses between
 * them.
 */
async function show(view: Type<unknown>, deviceId: string, as: 'widget' | 'device') {
  const box = new TestBox();
  TestBed.configureTestingModule({
    providers: [provideViews()],
  });
  connectTo(box);
  // The login must be done before DeviceService is asked for the device.
  await box.login();
  await wait();
  const device = TestBed.inject(DeviceService).get(deviceId);
  const fixture = TestBed.createComponent(view);
  const element: HTMLElement = fixture.nativeElement;
  const settle = async () => {
    await wait(1000);
    fixture.detectChanges();
  };
  setInputs(fixture, as === 'widget' ? { widget: { deviceId } } : { device });
  await settle();
  return {
    element,
    report: (properties: Record<string, unknown>) => {
      box.home.change(box.home.get(deviceId), properties);
      return settle();
    },
    // A selector without a match makes this throw, so each tap also checks that its button exists.
    tap: (selector: string) => {
      element.querySelector<HTMLElement>(selector)!.click();
      return settle();
    },
    // Splitting leaves the operation after the separator, so a request ending in
    // /operations/stepIncreaseSlatsAngle gives that name. Requests without the separator have a
    // single part, which slice(1) drops.
    sent: () =>
      box.requests.flatMap((request) => request.split(`${deviceId}/operations/`).slice(1)),
  };
}

describe('shutters', () => {
  it("draw a plain one's ring by its state alone, back to empty too", async () => {
    const { element, report } = await show(ShutterExtendedWidgetComponent, PLAIN, 'widget');
    const rings = [];
    for (const openState of ['FULLY_CLOSED', 'FULLY_OPEN', 'PARTIALLY_OPEN', 'MOVING']) {
      // The position stays at 80 throughout, so a ring drawn from it would show 80 each time.
      await report({ openState, position: 80 });
      // parseFloat() takes the leading number of the dash pattern, the length of the filled arc.
      rings.push(parseFloat(element.querySelector<SVGElement>('.arc')!.style.strokeDasharray));
    }
    expect(rings).toEqual([100, 0, 50, 50]);
    expect(element.querySelector('tn-range')).toBeNull();
  });

  it.each([
    ['menu', ShutterContextMenuComponent, 'device', 'stepIncreaseSlatsAngle'],
    ['page', ShutterDetailComponent, 'device', 'stepDecreaseSlatsAngle'],
    ['widget', ShutterBlindWidgetComponent, 'widget', 'stepDecreaseSlatsAngle'],
  ] as const)(
    'tilt the slats up from the %s, and send no report back',
    async (_, view, as, step) => {
      const { tap, report, sent } = await show(view, BLIND, as);
      // The slats' buttons don't exist until the widget is unfolded.
      if (as === 'widget') await tap('[aria-expanded="false"]');
      await tap('[aria-label="SHUTTER_CONTROLS.TILT_UP"]');
      // New values move the sliders, which must not count as a release and send a command.
      await report({ position: 70, slatsAngle: 10 });
      expect(sent()).toEqual([step]);
    },
  );

  it('offer the automatism only where there is one', async () => {
    const { element, tap, report, sent } = await show(ShutterDetailComponent, PLAIN, 'device');
    // Matches only if the automatism is on at the start, so the command has to turn it off.
    await tap('sh-automatism-button [aria-pressed="true"]');
    expect(sent()).toEqual(['setAutomatismActivationStatus']);
    expect(element.querySelector('sh-automatism-button [aria-pressed="false"]')).not.toBeNull();
    // Without support the button must go, even though the status is still reported.
    await report({ isAutomatismSupported: false });
    expect(element.querySelector('sh-automatism-button button, tn-range')).toBeNull();
  });
});
