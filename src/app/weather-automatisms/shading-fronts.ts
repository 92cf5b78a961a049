import { Device } from '../services-api/devices/device';
import { DeviceInformation } from '../services-api/devices/device-information';
import { withoutDefaults } from '../services-api/devices/device-state';

/** The façades of the house. `status` is true if automatic shading is active, and null if that is unknown. */
export type ShadingFronts = NonNullable<DeviceInformation['shadingFronts']>;

export const frontsOf = (information: DeviceInformation | null): ShadingFronts =>
  withoutDefaults(information)?.shadingFronts ?? [];

export const isAllShadingsOn = (fronts: ShadingFronts) => fronts.every(({ status }) => status);

export const isAllShadingsOff = (fronts: ShadingFronts) => !fronts.some(({ status }) => status);

/** Deactivates all fronts if all are active; otherwise activates all. */
export function toggleAllShadings(device: Device): void {
  const fronts = frontsOf(device.information.value);
  if (!fronts.length) return;
  void (isAllShadingsOn(fronts)
    ? device.deactivateAllShadingFronts()
    : device.activateAllShadingFronts());
}
