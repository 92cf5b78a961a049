/*
 * Checks how angles become levels, and how a drag is kept from jumping across the top.
 */
import { Scale, dragTo, levelAt } from './dial';

const percent = { min: 0, max: 100, step: 1, threshold: 10 };
const speeds = { min: 0, max: 5, step: 1, threshold: 1 };
const degrees = { min: 5, max: 30, step: 0.1, threshold: 1 };

describe('The dial', () => {
  // For 40° on `degrees`, 40 / 360 * 25 is about 2.78, which rounds to 28 steps of 0.1 and gives
  // 7.8.
  it.each<[number, Scale, number]>([
    [0, percent, 0],
    [180, percent, 50],
    [359.9, percent, 100],
    [100, speeds, 1],
    [330, speeds, 5],
    [180, degrees, 17.5],
    [40, degrees, 7.8],
  ])('reads the angle %d', (angle, scale, level) => {
    expect(levelAt(angle, scale)).toBe(level);
  });

  // On both scales used here the leap is 72°, so near the maximum an angle below 288° counts as a
  // crossing: 252° gives 100, but 306° gives 85.
  it.each<[string, number, number, Scale, number]>([
    ['stops at the end', 95, 2, percent, 100],
    ['stays there while the finger goes on', 100, 60, percent, 100],
    ['stops at the beginning', 5, 355, percent, 0],
    ['takes a leap far from the end for a crossing', 95, 252, percent, 100],
    ['follows a short way back', 95, 306, percent, 85],
    ['follows anywhere else', 50, 252, percent, 70],
    ['stops at the last of few steps', 5, 40, speeds, 5],
    ['goes back step by step', 5, 290, speeds, 4],
  ])('%s', (_, level, angle, scale, expected) => {
    expect(dragTo(angle, level, scale)).toBe(expected);
  });
});
