import { showDevice } from '../../testing/device-view';
import { VentilationDetailComponent } from './ventilation-detail.component';

const FAN = 'fim:device:upstairs.bathroom.bathroom-fan';
const DIAL = { valueParameter: 'speed', functionSetValue: 'setSpeed' };

describe('a fan’s dial', () => {
  it.each([
    [3, 1],
    [0, 2],
  ])('with %i steps goes from speed 2 to %i when turned down', async (numberOfSpeed, speed) => {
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
