/*
 * Checks how `readItemData` turns stored values into usable settings.
 */
import { readItemData } from './user-settings';

describe('settings as the box keeps them', () => {
  it.each([
    ['true', true],
    [true, true],
    [false, false],
  ])('reads the automatic dashboard switch %j as %s', (stored, value) => {
    expect(readItemData({ dashboardAutomaticSwitch: stored })).toEqual({
      dashboardAutomaticSwitch: value,
    });
  });

  // The broken text `[{` loses its key, whereas `null` is valid JSON and stays as null. `m/s` is
  // kept as it is, because its key isn't among those parsed.
  it('reads lists from their text, and leaves out what it cannot read', () => {
    expect(
      readItemData({
        favoritesHome: '[]',
        widgetsHome: '[null,{"type":"CLOCK_WIDGET"}]',
        widgetsAway: 'null',
        groupsOrder: '[{',
        speedUnit: 'm/s',
      }),
    ).toEqual({
      favoritesHome: [],
      widgetsHome: [{ type: 'CLOCK_WIDGET' }],
      widgetsAway: null,
      speedUnit: 'm/s',
    });
  });
});
