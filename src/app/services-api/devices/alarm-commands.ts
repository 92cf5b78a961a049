/*
 * Arms and disarms an alarm device or one of its zones. Both functions show the wanted state early
 * only if none is known, send the command, and take the guess back if it fails.
 */
import type { Device } from './device';
import { attempt } from '../items/requests';

/*
 * Screens are ahead of the box only while it hasn't told any state. If it refuses then, the state is
 * unknown again: nobody may believe an alarm armed that isn't.
 */

export function setArmed(device: Device, isArmed: boolean, code: string | null): Promise<void> {
  return attempt(() => {
    const isUnknown = device.information.value!.isArmed === null;
    if (isUnknown) device.change({ isArmed });
    const done = device.operate(isArmed ? 'arm' : 'disarm', code);
    // The handler hangs on a side branch; the caller gets `done` itself and still learns of the
    // failure. A state that has changed in the meantime is left alone.
    if (isUnknown) {
      done.catch(() => {
        if (device.information.value?.isArmed === isArmed) device.change({ isArmed: null });
      });
    }
    return done;
  });
}

export function setZoneArmed(
  device: Device,
  isArmed: boolean,
  zone: number,
  code: string | null,
): Promise<void> {
  return attempt(() => {
    const { alarmZones, isArmedAggregate } = device.information.value!;
    const before = alarmZones![zone];
    // The aggregate decides, not the zone's own status. A zone number outside the list shows
    // nothing early, but the command is still sent.
    const isUnknown = before && isArmedAggregate === null;
    if (isUnknown) changeStatus(device, zone, isArmed);
    const done = device.operate(isArmed ? 'armZone' : 'disarmZone', zone, code);
    if (isUnknown) {
      done.catch(() => {
        const status = device.information.value?.alarmZones?.[zone]?.status;
        if (status === isArmed) changeStatus(device, zone, before.status);
      });
    }
    return done;
  });
}

function changeStatus(device: Device, zone: number, status?: boolean | null): void {
  const alarmZones = device.information.value!.alarmZones!.map((known, index) =>
    index === zone ? { ...known, status } : known,
  );
  device.change({ alarmZones });
}
