/*
 * Drives the detail page with real clicks and checks the operations sent and the mode that
 * results. Texts and labels are matched by their translation keys.
 */
import { showDevice } from '../../testing/device-view';
import { HotWaterDetailComponent } from './hot-water-detail.component';

const TANK = 'fim:device:basement.utility-room.hot-water';
const [AUTO, FORCED] = ['HOT_WATER_AUTO', 'HOT_WATER_FORCED_ON'];

describe('hot water', () => {
  // Each row holds the starting mode, the taps in order and the final mode. 'BOOST' stands for a
  // mode without a button and has to end in 'O'.
  it.each([
    ['O', [AUTO], 'AUTO'],
    ['AUTO', [AUTO], 'O'],
    ['I', [AUTO], 'AUTO'],
    ['AUTO', [FORCED], 'I'],
    ['O', [FORCED, FORCED], 'O'],
    ['BOOST', [FORCED], 'O'],
  ])('goes from %s by %j to %s', async (hotWaterMode, taps, expected) => {
    const view = await showDevice(HotWaterDetailComponent, TANK, { hotWaterMode });
    for (const label of taps) view.button(label).click();
    // One operation per tap: two taps on forced from 'O' go through 'I' and back.
    expect(await view.operations()).toEqual(taps.map(() => 'setHotWaterMode'));
    expect(view.properties()['hotWaterMode']).toBe(expected);
  });

  // The last row proves that mode 'O' outweighs a reported isHeating.
  it.each([
    ['AUTO', true, 'HOT_WATER_HEATING'],
    ['I', false, 'HOT_WATER_RESTING'],
    ['O', true, 'HOT_WATER_RESTING'],
  ])('in mode %s, heating %s, says %s', async (hotWaterMode, isHeating, text) => {
    const { element } = await showDevice(HotWaterDetailComponent, TANK, {
      hotWaterMode,
      isHeating,
    });
    expect(element.textContent).toContain(text);
  });
});
