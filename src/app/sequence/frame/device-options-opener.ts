/*
 * Turns a request for a device's options into at most one page change. Requests enter a subject,
 * are joined with the first loaded device information and the current theme, and leave as the
 * address of the keypad or of the options page. An instance has to be created in an injection
 * context, since its constructor calls `inject` and `takeUntilDestroyed`, and its subscription
 * ends together with that context.
 */
import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, combineLatest, filter, map, switchMap, take } from 'rxjs';
import { Theme } from '../../../../theme/theme';
import { PageState } from '../../panes/page-state';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { DeviceService } from '../../services-api/devices/device.service';
import { ElementKind } from '../../services-api/sequences/sequence.constants';
import { ThemeService } from '../../services-api/users/theme.service';
import { TabletService } from '../../tablet.service';

interface Entry {
  deviceId: string;
  groupId: string;
  type: ElementKind;
  /** Id of the element; undefined for a new one. */
  itemId?: string;
  /**
   * Checked once the device has loaded. Without it, only the page's visibility counts.
   */
  isAllowed?(information: DeviceInformation, theme: Theme): boolean;
}

/**
 * Opens the page with a device's options, after the keypad if the device needs a code. Waits until the device has
 * loaded, unless the user taps something else or leaves the page.
 */
export class DeviceOptionsOpener {
  private readonly entries$ = new Subject<Entry>();

  constructor(sequenceId: string) {
    const [devices, themes] = [inject(DeviceService), inject(ThemeService)];
    const [tablet, page] = [inject(TabletService), inject(PageState)];
    // A newer request replaces one that is still waiting. As `take(1)` comes before the check, a
    // refused request is dropped and not tried again when the device reports later.
    this.entries$
      .pipe(
        switchMap((entry) =>
          combineLatest([
            devices.get(entry.deviceId)!.information.pipe(filter(Boolean)),
            themes.current,
          ]).pipe(
            take(1),
            filter(
              ([information, theme]) =>
                page.shown() && (entry.isAllowed?.(information, theme) ?? true),
            ),
            map(([{ isCodeProtected }, { mainThemeColor }]) => ({
              ...entry,
              isCodeProtected,
              mainThemeColor,
            })),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ deviceId, groupId, type, itemId, isCodeProtected, mainThemeColor }) => {
        const element = [sequenceId, type, itemId];
        void (isCodeProtected
          ? tablet.pushDetail('code', [deviceId, groupId, mainThemeColor, 'vestrobe', ...element])
          : tablet.pushDetail('sequence-options', [deviceId, groupId, ...element]));
      });
  }

  open(entry: Entry): void {
    this.entries$.next(entry);
  }
}
