import { showDevice } from '../../testing/device-view';
import { GlobalHeatingItemComponent } from './global-heating-item.component';

const HEATING = 'fim:device:basement.utility-room.heating-control';
const TILE = {
  valueParameter: 'heatingMode',
  functionOn: 'switchOn',
  functionOff: 'switchOff',
};

it.each([
  ['AUTOMATIC', 'switchOff'],
  ['OFF', 'switchOn'],
])('a tap on the tile of a heating in mode %s sends %s', async (heatingMode, operation) => {
  const { element, operations } = await showDevice(
    GlobalHeatingItemComponent,
    HEATING,
    { heatingMode },
    TILE,
  );
  element.querySelector('.tn-disc')!.dispatchEvent(new Event('tap', { bubbles: true }));
  expect(await operations()).toEqual([operation]);
});
