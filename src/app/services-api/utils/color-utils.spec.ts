/*
 * Pins the colour conversions to worked numbers, mostly at the edges where a formula changes or an
 * input is out of range. The first tests cover the conversions between HSB, RGB and hex texts, the
 * next ones white temperatures in both directions, and the last ones the colours that screens show
 * for lights and presets.
 */
import type { DeviceInformation, LightPreset } from '../devices/device-information';
import {
  HsbColor,
  RgbColor,
  colorTemperaturePercentageToRgb,
  getBlueColorToRGB,
  getBlueColorUsingTH,
  getGreenColorToRGB,
  getGreenColorUsingTH,
  getHexaRgbColorFromLightInformation,
  getHexaRgbColorFromPreset,
  getRedColorToRGB,
  getRedColorUsingTH,
  hsbToColorTemperaturePercentage,
  hsvToRgb,
  rgbToColorTemperature,
  rgbToHsv,
} from './color-utils';

it.each([
  [0, 0, 0, [0, 0, 0]],
  [128, 128, 128, [0, 0, 50]],
  [255, 255, 0, [60, 100, 100]],
  [0, 255, 128, [150, 100, 100]],
  [64, 0, 128, [270, 100, 50]],
  [255, 0, 1, [360, 100, 100]],
])('reads the hue of red %i, green %i, blue %i', (red, green, blue, expected) => {
  expect(rgbToHsv(red, green, blue)).toEqual(expected);
});

// Hue wraps, so 400 equals 40. Saturation isn't limited: 150 percent gives 255 * (1 - 1.5) =
// -127.5, rounded to -127. Only `toHex` brings such values into range.
it.each([
  [0, 100, 100, [255, 0, 0]],
  [360, 100, 100, [255, 0, 0]],
  [400, 100, 100, [255, 170, 0]],
  [90, 50, 80, [153, 204, 102]],
  [200, 100, 50, [0, 85, 128]],
  [300, 100, 100, [255, 0, 255]],
  [77, 30, 0, [0, 0, 0]],
  [0, 150, 100, [255, -127, -127]],
])('mixes hue %i, saturation %i, brightness %i', (hue, saturation, brightness, expected) => {
  expect(hsvToRgb(hue, saturation, brightness)).toEqual(expected);
});

it('takes as much of a colour as is known', () => {
  expect(new HsbColor(...[120]).toValues()).toEqual([120, 100, 100]);
  expect(new RgbColor().toHex()).toBe('#ffffff');
});

// Texts that aren't `#rrggbb` leave the colour as it was, here the black it was created with.
it.each([
  ['#1A2b3c', '#1a2b3c'],
  ['red', '#000000'],
  ['#12345', '#000000'],
])('writes the colour text %s', (text, expected) => {
  expect(new RgbColor(0, 0, 0).setHexaValue(text).toHex()).toBe(expected);
});

// -20 is raised to 0, 9.6 is rounded to 10 and padded to "0a", and 300 is lowered to 255.
it('writes two digits for any number', () => {
  expect(new RgbColor(-20, 9.6, 300).toHex()).toBe('#000aff');
});

// The formulas change at 66, and the second blue curve starts above 20, so these rows guard the
// boundaries.
it.each([
  [20, [255, 136.87, 13.9], [255, 138.74, 0]],
  [40, [255, 205.82, 166.08], [255, 207.9, 163.5]],
  [66, [255, 255, 255], [255, 248.85, 255]],
  [100, [201.7, 218.07, 255], [203.88, 219.55, 255]],
])('knows the white of %i hundred kelvin', (t, first, second) => {
  const round = (value: number) => Math.round(value * 100) / 100;
  expect(
    [getRedColorUsingTH(t), getGreenColorUsingTH(t), getBlueColorUsingTH(t)].map(round),
  ).toEqual(first);
  expect([getRedColorToRGB(t), getGreenColorToRGB(t), getBlueColorToRGB(t)].map(round)).toEqual(
    second,
  );
});

it('finds the temperature of a white again', () => {
  const white = colorTemperaturePercentageToRgb(40, 2700, 6500);
  // 40 percent of the way from 2700 to 6500 is 2700 + 1520 = 4220. The way through HSB rounds to
  // whole percents, so the next line allows a difference of up to half a percent.
  expect(rgbToColorTemperature(white)).toBe(4220);
  expect(hsbToColorTemperaturePercentage(white.toHsb(), 2700, 6500)).toBeCloseTo(40, 0);
  // Without blue, every probe is cool enough and the search ends at the lower limit. For black, 0
  // / 0 is NaN, every comparison fails and it ends at the upper limit.
  expect(rgbToColorTemperature(new RgbColor(255, 80, 0))).toBe(2000);
  expect(rgbToColorTemperature(new RgbColor(0, 0, 0))).toBe(6535);
});

// The maximum of 6600 kelvin makes 100 percent exactly 66 hundred kelvin, where all three
// components are 255. The brightness of 20 must not show in the results.
describe('The colour of a light', () => {
  const light: DeviceInformation = {
    isColor: true,
    hsb: [120, 100, 20],
    whiteTemperaturePercentage: 100,
    whiteTemperatureMin: 2700,
    whiteTemperatureMax: 6600,
  };

  it.each<[string, DeviceInformation, string]>([
    ['its own at full brightness', light, '#00ff00'],
    ['its own also in white mode', { ...light, colorMode: 'WHITE' }, '#00ff00'],
    ['that of its white temperature', { ...light, colorMode: 'WHITE_TEMPERATURE' }, '#ffffff'],
    ['white if it knows no colours', { ...light, isColor: false }, '#ffffff'],
    ['white before the box tells', { isColor: true }, '#ffffff'],
  ])('is %s', (_, information, expected) => {
    expect(getHexaRgbColorFromLightInformation(information)).toBe(expected);
  });

  // Unlike a light, a preset keeps its brightness: 50 percent of 255 is 127.5, rounded to 128,
  // which is 80 in hex. A white preset uses the temperature range of the light.
  it.each<[string, LightPreset | null, string]>([
    ['a colour with its brightness', { type: 'hsb', hsb: [240, 100, 50] }, '#000080'],
    ['a white temperature', { type: 'wt', wt: 100 }, '#ffffff'],
    ['an empty place', null, '#000000'],
  ])('preset is %s', (_, preset, expected) => {
    expect(getHexaRgbColorFromPreset(preset, light)).toBe(expected);
  });
});
