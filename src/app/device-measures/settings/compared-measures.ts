import { ComparedMeasure } from '../preferences';

/** Colours of compared measures. Their number is the limit for a comparison. */
export const COLORS = ['#f9a8a9', '#77be9e', '#50d3f7'];

/**
 * The selection after a tap on a measure. Its order is that of `onBox`, the ids of all measures on the box. The
 * other selected measures keep their colours.
 */
export function toggleMeasure(
  selected: ComparedMeasure[],
  measureId: string,
  onBox: string[],
): ComparedMeasure[] {
  const kept = selected.filter((entry) => onBox.includes(entry.measureId));
  const others = kept.filter((entry) => entry.measureId !== measureId);
  const color = COLORS.find((color) => !others.some((entry) => entry.color === color));
  if (color && others.length === kept.length) others.push({ measureId, color });
  return others.sort((one, other) => onBox.indexOf(one.measureId) - onBox.indexOf(other.measureId));
}
