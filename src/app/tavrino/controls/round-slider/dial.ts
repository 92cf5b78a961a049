/** A scale on a full circle that begins and ends at the top. */
export interface Scale {
  min: number;
  max: number;
  step: number;
  /** How near its end a level must be for the handle to stop there instead of crossing the top. */
  threshold: number;
}

/** Angles in degrees, clockwise from the top. */
export function levelAt(angle: number, { min, max, step }: Scale): number {
  const steps = Math.round(((angle / 360) * (max - min)) / step);
  // Without the digits that steps such as 0.1 add
  return Math.min(Number((min + steps * step).toFixed(6)), max);
}

/** Where a movement to `angle` leaves the handle that stood at `level`. */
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
