import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ThemeService } from '../../services-api/users/theme.service';
import { DeviceView } from './device-view';

/** The border colour for on or off that the theme has for the device's type. */
export function typeBorderColor(view: DeviceView): Signal<string | undefined> {
  const theme = toSignal(inject(ThemeService).current);
  return computed(() => {
    const { deviceType = '', isOn } = view.information() ?? {};
    const colors = theme()?.devices[deviceType]?.colors;
    return isOn ? colors?.borderColorOn : colors?.borderColorOff;
  });
}
