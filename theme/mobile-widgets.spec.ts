/*
 * Tests the phone's home screen buttons at three points: how an icon's class maps to a file path,
 * whether the files exist, and whether the colours have the form that native code reads.
 */
import { existsSync } from 'node:fs';
import { getPathByCssClass, mobileWidget, widgetIcons } from './mobile-widgets';
import { themeDocument } from './theme-document';
import { themes } from './themes';

describe("the buttons of the phone's home screen", () => {
  // For `light-floor-lamp icon-disable`, the first hyphen becomes a slash and the added class
  // becomes `-dark`, which gives `light/floor-lamp-dark`. A path that is already under the images
  // folder comes back unchanged.
  it.each([
    ['tn-icon-light-floor-lamp', 'light/floor-lamp'],
    ['tn-icon-light-floor-lamp icon-disable', 'light/floor-lamp-dark'],
    ['tn-icon-light-bulb icon-color-grey', 'light/bulb-dark'],
    ['tn-icon-thermostat icon-disable', 'thermostat icon/disable'],
    ['tn-icon-group-lights-default', 'group-lights/default'],
    ['tn-icon-home-status-hs-night', 'home-status/hs-night'],
    ['tn-icon-my-home-status-default', 'my-home/status-default'],
    ['tn-icon-weather-station-like-BF718C-sun', 'weather-station/like-BF718C/sun'],
    ['tn-icon-weather-station-default-moon-rain', 'weather-station/default/moon-rain'],
    ['./assets/images/own-picture.png', 'own-picture'],
  ])('find %s at %s', (icon, file) => {
    expect(getPathByCssClass(icon)).toBe(`./assets/images/${file}.png`);
  });

  it('have all their pictures, which scripts/draw-widget-pictures.ts draws', () => {
    // `widgetIcons` strips the grey classes, so the disabled variant is added here for each icon.
    // The paths are relative, so run the test from the folder that holds `assets`.
    const files = widgetIcons(themeDocument(themes['monochromatic']))
      .flatMap((icon) => [icon, `${icon} icon-disable`])
      .map(getPathByCssClass);
    expect(files.filter((file) => !existsSync(file))).toEqual([]);
  });

  it.each(Object.keys(themes))('have colours that native code reads (%s)', (name) => {
    const colours = Object.values(mobileWidget(themeDocument(themes[name])))
      .flatMap((type) => Object.values(type!))
      .flatMap((button) => [button!.borderColor, button!.backgroundColor]);
    // Comparing the misfits with an empty list makes a failure name them. A CSS variable or a
    // short form such as `#fff` would fail.
    expect(colours.filter((colour) => !/^#[\da-f]{6}$/i.test(colour))).toEqual([]);
  });
});
