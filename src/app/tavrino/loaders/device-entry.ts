import { Observable, combineLatest, filter, map, take } from 'rxjs';
import { DeviceEntry, Theme } from '../../../../theme/theme';
import { Device } from '../../services-api/devices/device';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { isMereBell, typeOf } from '../../services-api/devices/device-types';
import { ThemeService } from '../../services-api/users/theme.service';
import { ComponentRegistryService } from './component-registry.service';

/** The theme's entry for a device or sequence. Emits when its type is known, and again when the theme changes. */
export function deviceEntry(
  theme: ThemeService,
  device: Device,
): Observable<DeviceEntry | undefined> {
  const information$ = device.information.pipe(
    filter((information) => !!information),
    take(1),
  );
  return combineLatest([theme.current, information$]).pipe(
    map(([{ devices }, information]) => devices[typeOf(information)]),
  );
}

/** Whether there is a tile for the device. Lists leave out devices without one. */
export function hasTile(
  information: DeviceInformation | null,
  { devices }: Theme,
  registry: ComponentRegistryService,
): boolean {
  if (!information || isMereBell(information)) return false;
  return !!registry.get(devices[typeOf(information)]?.item.component);
}
