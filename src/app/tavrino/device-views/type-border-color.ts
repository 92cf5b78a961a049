import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ThemeService } from '../../services-api/users/theme.service';
import { DeviceView } from './device-view';

/** The ring, on or off, in the colours that the theme has for the type of the view's device. */
export function typeBorderColor(view: DeviceView): Signal<string | undefined> {
  const theme = toSignal(inject(ThemeService).current);
  return computed(() => {
    const { deviceType = '', isOn } = view.information() ?? {};
    const colors = theme()?.devices[deviceType]?.colors;
    return isOn ? colors?.borderColorOn : colors?.borderColorOff;
  });
}
