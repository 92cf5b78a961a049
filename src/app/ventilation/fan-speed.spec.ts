/*
 * Checks speeds as a share of the top speed and the angles of the step marks. With 4 steps at
 * speed 2, the marks for 1 and 3 remain, at 90 and 270 degrees.
 */
import { shownSpeed, speedShare, tickAngles } from './fan-speed';

describe('a fan', () => {
  it.each([
    ['STEP', 3, 0, 0, [120, 240]],
    ['STEP', 4, 2, 50, [90, 270]],
    ['STEP', 5, 5, 100, [72, 144, 216, 288]],
    ['STEP', 8, 2, 25, [45, 135, 180, 225, 270, 315]],
    ['STEP', 1, 0, 0, []],
    ['STEP', 0, 2, 0, []],
    ['PERCENTAGE', null, 40, 40, []],
    ['PERCENTAGE', 200, 40, 20, []],
    ['PERCENTAGE', 5, 40, 40, []],
  ])(
    'in mode %s with %s speeds at %i runs at %i percent, with ticks at %j',
    (ventilationMode, numberOfSpeed, speed, share, ticks) => {
      const fan = { ventilationMode, numberOfSpeed, speed };
      expect([speedShare(fan), tickAngles(fan)]).toEqual([share, ticks]);
    },
  );

  it.each([
    ['PERCENTAGE', 'PERCENTAGE', 40],
    ['STEP', 'PERCENTAGE', '2'],
    ['PERCENTAGE', undefined, '2'],
  ])(
    'in mode %s with five speeds shows the second, with the format %s, as %s',
    (mode, format, shown) => {
      // The fan has no speed of its own: the value takes that place, and 2 of 5 gives the number
      // 40. Otherwise the text '2' comes back unchanged.
      const fan = { ventilationMode: mode, numberOfSpeed: 5 };
      expect(shownSpeed('2', format, fan)).toBe(shown);
    },
  );
});
