/** The scale of a circular slider, which starts and ends at the top. */
export interface Scale {
  min: number;
  max: number;
  step: number;
  /** Within this distance of minimum or maximum, the handle stops there and doesn't jump across the top. */
  threshold: number;
}

/** Angles in degrees, clockwise from the top. */
export function levelAt(angle: number, { min, max, step }: Scale): number {
  const steps = Math.round(((angle / 360) * (max - min)) / step);
  // Removes rounding errors of steps such as 0.1
  return Math.min(Number((min + steps * step).toFixed(6)), max);
}

/** The new level when the handle is dragged from `level` to `angle`. */
export function dragTo(angle: number, level: number, scale: Scale): number {
  const { min, max, step, threshold } = scale;
  const leap = Math.max((360 * step) / (max - min), 72);
  if (angle < 360 - leap && level > max - threshold) return max;
  if (angle > leap && level < min + threshold) return min;
  return levelAt(angle, scale);
}

export function angleOf(event: MouseEvent, dial: Element): number {
  const { left, top, width, height } = dial.getBoundingClientRect();
  const [x, y] = [event.clientX - left - width / 2, event.clientY - top - height / 2];
  return ((Math.atan2(x, -y) * 180) / Math.PI + 360) % 360;
}
