/*
 * Tests how the dial and the widget translate between a fan's own speed and what the user sees or
 * sets. Each test shows a component for a device with given properties, then checks the rendered
 * text or, once the operations are through, the device's speed.
 */
import { By } from '@angular/platform-browser';
import { showDevice } from '../../testing/device-view';
import { RangeComponent } from '../tavrino/controls/range/range.component';
import { VentilationDetailComponent } from './ventilation-detail.component';
import { VentilationWidgetComponent } from './ventilation-widget.component';

const FAN = 'fim:device:upstairs.bathroom.bathroom-fan';
const DIAL = { valueParameter: 'speed', functionSetValue: 'setSpeed' };

describe('a fan’s dial', () => {
  it.each([
    [3, 1],
    [0, 2],
  ])('with %i steps goes from speed 2 to %i when turned down', async (numberOfSpeed, speed) => {
    // With 3 steps the dial runs from 0 to 3, and one notch leads from 2 to 1. With 0 steps its
    // minimum and maximum are both 2, so the speed stays.
    const { element, operations, properties } = await showDevice(
      VentilationDetailComponent,
      FAN,
      { numberOfSpeed, speed: 2 },
      DIAL,
    );
    element
      .querySelector('tn-round-slider .grip')!
      .dispatchEvent(new WheelEvent('wheel', { deltaY: 1, bubbles: true }));
    await operations();
    expect(properties()['speed']).toBe(speed);
  });
});

it('shows the speed of a fan in percent as the share of its highest', async () => {
  const { element } = await showDevice(
    VentilationDetailComponent,
    FAN,
    { ventilationMode: 'PERCENTAGE', numberOfSpeed: 5, speed: 2 },
    { ...DIAL, format: 'PERCENTAGE' },
  );
  // Speed 2 of 5 is 40 percent.
  expect(element.querySelector('.level')!.textContent.trim()).toBe('40%');
});

it.each([
  ['STEP', 3, 67, 2],
  ['PERCENTAGE', 0, 67, 67],
])(
  'a fan’s widget sends the speed (%s, %i steps)',
  async (ventilationMode, steps, share, speed) => {
    const { fixture, operations, properties } = await showDevice(
      VentilationWidgetComponent,
      FAN,
      { ventilationMode, numberOfSpeed: steps, speed: 1 },
      { widget: { deviceId: FAN } },
    );
    const range = fixture.debugElement.query(By.directive(RangeComponent));
    // Emits the release directly, without a drag. A share of 67 gives 67 * 3 / 100 = 2.01, so step
    // 2, while the fan without steps gets 67 itself.
    range.componentInstance.release.emit(share);
    await operations();
    expect(properties()['speed']).toBe(speed);
  },
);
