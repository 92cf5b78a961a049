import { DeviceInformation } from '../services-api/devices/device-information';

export const isStepMode = (fan: DeviceInformation) => fan.ventilationMode === 'STEP';

/** 0 for a fan with steps that doesn't tell how many. */
export const topSpeed = (fan: DeviceInformation) =>
  fan.numberOfSpeed || (isStepMode(fan) ? 0 : 100);

/** The speed in percent of the top speed. */
export const speedShare = (fan: DeviceInformation) =>
  topSpeed(fan) ? ((fan.speed ?? 0) * 100) / topSpeed(fan) : 0;

/** Where the dial's handle stops, in degrees from the top; not at the ends, nor where it stands. */
export function tickAngles(fan: DeviceInformation): number[] {
  const steps = isStepMode(fan) ? topSpeed(fan) : 0;
  return Array.from({ length: steps }, (_, speed) => speed)
    .filter((speed) => speed > 0 && speed !== fan.speed)
    .map((speed) => (speed * 360) / steps);
}
