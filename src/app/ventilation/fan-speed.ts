import { DeviceInformation } from '../services-api/devices/device-information';

export const isStepMode = (fan: DeviceInformation) => fan.ventilationMode === 'STEP';

/** The highest speed; 0 for a fan with an unknown number of steps. Some fans count in percent, whatever their number. */
export function topSpeed(fan: DeviceInformation): number {
  const steps = fan.numberOfSpeed ?? 0;
  if (isStepMode(fan)) return steps;
  return steps && (fan.speed ?? 0) <= steps ? steps : 100;
}

/** The speed in percent of the top speed. */
export const speedShare = (fan: DeviceInformation) =>
  topSpeed(fan) ? ((fan.speed ?? 0) * 100) / topSpeed(fan) : 0;

/** The value of a sequence's element as it is shown: a speed in percent of the top speed, all others unchanged. */
export function shownSpeed<T>(value: T, format?: string, fan?: DeviceInformation | null) {
  if (value == null || format !== 'PERCENTAGE' || !fan?.numberOfSpeed || isStepMode(fan)) {
    return value;
  }
  return speedShare({ ...fan, speed: Number(value) });
}

/** Angles of the marks for steps, in degrees from the top, without the ends and the current speed. */
export function tickAngles(fan: DeviceInformation): number[] {
  const steps = isStepMode(fan) ? topSpeed(fan) : 0;
  return Array.from({ length: steps }, (_, speed) => speed)
    .filter((speed) => speed > 0 && speed !== fan.speed)
    .map((speed) => (speed * 360) / steps);
}
