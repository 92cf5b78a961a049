import { Device } from '../services-api/devices/device';
import { DeviceInformation } from '../services-api/devices/device-information';

/** The facades of the house; `status` tells whether one is shaded by the weather. */
export type ShadingFronts = NonNullable<DeviceInformation['shadingFronts']>;

export const frontsOf = (information: DeviceInformation | null): ShadingFronts =>
  information?.shadingFronts ?? [];

export const isAllShadingsOn = (fronts: ShadingFronts) => fronts.every(({ status }) => status);

export const isAllShadingsOff = (fronts: ShadingFronts) => !fronts.some(({ status }) => status);

/** All on goes to all off, anything else to all on. */
export function toggleAllShadings(device: Device): void {
  const fronts = frontsOf(device.information.value);
  if (!fronts.length) return;
  void (isAllShadingsOn(fronts)
    ? device.deactivateAllShadingFronts()
    : device.activateAllShadingFronts());
}
