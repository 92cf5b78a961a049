import { Observable, combineLatest, distinctUntilKeyChanged, filter, map, take } from 'rxjs';
import { DeviceEntry } from '../../../../theme/theme';
import { Device } from '../../services-api/devices/device';
import { ThemeService } from '../../services-api/users/theme.service';

/** What the theme has for a device or sequence, once the box has told its type; again for another theme. */
export function deviceEntry(
  theme: ThemeService,
  device: Device,
): Observable<DeviceEntry | undefined> {
  const information$ = device.information.pipe(
    filter((information) => !!information),
    take(1),
  );
  return combineLatest([theme.current.pipe(distinctUntilKeyChanged('id')), information$]).pipe(
    map(
      ([{ devices }, { deviceType, automationType }]) =>
        devices[deviceType || automationType || ''],
    ),
  );
}
