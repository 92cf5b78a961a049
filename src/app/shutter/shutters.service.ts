import { Injectable, Signal, WritableSignal, linkedSignal } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';

const CLOSED_BY = { FULLY_OPEN: 0, PARTIALLY_OPEN: 50, FULLY_CLOSED: 100 };

@Injectable({ providedIn: 'root' })
export class ShuttersService {
  /** How far a shutter is closed, from 0 to 100. A plain one only tells open, closed or in between. */
  getPosition({ shutterType, openState, position }: DeviceInformation): number | null | undefined {
    return shutterType === 'SHUTTER' ? CLOSED_BY[openState!] : position;
  }

  /** The position to show: a report without one leaves the last. A slider may set it ahead of the box. */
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
