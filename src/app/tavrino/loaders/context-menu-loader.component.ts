/*
 * Fills a pane with the menu for the device named in the route. The route's id leads to the
 * device, the device's type and the current theme lead to a theme entry, and `chooseView` turns
 * that entry into the view that the template renders. A new id, type or theme runs the later steps
 * again and replaces the view.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EMPTY, combineLatest, distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { DeviceService } from '../../services-api/devices/device.service';
import { TabletService } from '../../tablet.service';
import { closeWhenMissing } from '../frames/close-when-missing';
import { ChosenView, ChosenViewComponent, chooseView } from './chosen-view.component';
import { ComponentRegistryService } from './component-registry.service';
import { ThemeService } from '../../services-api/users/theme.service';

/** Shows the menu that the theme has for a device's type. */
@Component({
  selector: 'tn-context-menu-loader',
  imports: [ChosenViewComponent],
  template: '<tn-chosen-view [view]="view()" />',
  styles: ':host { position: absolute; inset: 0 }',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.data-qm-component-menu]': 'shownType()', '(click)': 'leaveEmptyMenu()' },
})
export class ContextMenuLoaderComponent {
  protected readonly view = signal<ChosenView | undefined>(undefined);
  protected readonly shownType = signal<string | null>(null);

  constructor(
    route: ActivatedRoute,
    devices: DeviceService,
    theme: ThemeService,
    registry: ComponentRegistryService,
    private readonly tablet: TabletService,
  ) {
    const id$ = route.paramMap.pipe(map((parameters) => parameters.get('deviceId') ?? ''));
    closeWhenMissing(id$.pipe(switchMap((id) => devices.isMissing(id))), 'DEVICE_NOT_EXISTING');
    id$
      .pipe(
        map((id) => devices.get(id)),
        switchMap((device) => {
          // `EMPTY` ends only this inner stream, so a later id in the route is still looked up.
          if (!device) return EMPTY;
          // Only a changed type gets through. Without this, each report from the device would
          // build the open menu anew.
          const deviceType$ = device.information.pipe(
            filter((information) => !!information),
            map((information) => information.deviceType ?? ''),
            distinctUntilChanged(),
          );
          // The one-element array acts as an observable of just this device, which hands it on
          // beside its type.
          return combineLatest({
            device: [device],
            theme: theme.current,
            deviceType: deviceType$,
          });
        }),
        takeUntilDestroyed(),
      )
      .subscribe(({ device, theme, deviceType }) => {
        const view = chooseView(registry, theme.devices[deviceType]?.menu, { device });
        this.view.set(view);
        // Without a view the attribute keeps the last type shown, or stays absent if there was
        // none.
        if (view) this.shownType.set(deviceType);
      });
  }

  /** Closes the pane if the device is gone or has no menu: empty, it would invisibly cover the others. */
  protected leaveEmptyMenu(): void {
    // Clicks inside a visible menu bubble up to the host as well, so they must not close it.
    if (!this.view()) void this.tablet.popActions();
  }
}
