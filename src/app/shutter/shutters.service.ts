import { Injectable, Signal, WritableSignal, linkedSignal } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';

const CLOSED_BY = { FULLY_OPEN: 0, PARTIALLY_OPEN: 50, FULLY_CLOSED: 100 };

@Injectable({ providedIn: 'root' })
export class ShuttersService {
  /** How far a shutter is closed, from 0 to 100. For simple ones, it is derived from open, closed or in between. */
  getPosition({ shutterType, openState, position }: DeviceInformation): number | null | undefined {
    return shutterType === 'SHUTTER' ? CLOSED_BY[openState!] : position;
  }

  /** The position to show. It stays if a new state has none, and can be set by a slider before the box reports it. */
  follow(information: Signal<DeviceInformation | null>): WritableSignal<number | null | undefined> {
    return linkedSignal<DeviceInformation | null, number | null | undefined>({
      source: information,
      computation: (now, before) => {
        const position = now ? this.getPosition(now) : undefined;
        return position === undefined ? before?.value : position;
      },
    });
  }
}
