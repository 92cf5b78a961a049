import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, switchMap } from 'rxjs';
import { CATEGORIES } from '../services-api/devices/device-types';
import { DeviceService } from '../services-api/devices/device.service';
import { GroupService } from '../services-api/groups/group.service';
import { nameOf, follow } from '../services-api/items/follow';
import { ToolbarToggleWidgetsComponent } from '../tavrino/controls/toolbar-toggle-widgets/toolbar-toggle-widgets.component';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';
import { ProductItemLoaderComponent } from '../tavrino/loaders/product-item-loader.component';
import { WidgetLoaderComponent } from '../tavrino/loaders/widget-loader.component';

const ENERGY_DEVICES = [...CATEGORIES.find(({ name }) => name === 'ENERGY')!.deviceTypes!];

/** The meters and energy managers that stand in a room, as tiles or as charts. */
@Component({
  selector: 'me-energy-list',
  imports: [
    MasterPageComponent,
    ProductItemLoaderComponent,
    ToolbarToggleWidgetsComponent,
    TranslatePipe,
    WidgetLoaderComponent,
  ],
  templateUrl: './my-energy-list.component.html',
  styles: `
    /* A type without a widget leaves no gap. */
    db-widget-loader:not([data-qm-component-widget]),
    [hidden] {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyEnergyListComponent {
  protected readonly widgets = toSignal(
    this.devices.getAllDevicesByTypes(ENERGY_DEVICES).pipe(
      this.groups.getGroupsForDevices(),
      map((all) => all.filter(({ groups }) => groups.length)),
      switchMap((placed) =>
        follow(
          placed.map(({ device }) => device),
          ({ itemName }) => itemName,
        ).pipe(
          map(() =>
            [...placed].sort((one, other) =>
              nameOf(one.device).localeCompare(nameOf(other.device)),
            ),
          ),
        ),
      ),
      map((placed) =>
        placed.map(({ device, groups }) => ({
          type: `${device.information.value?.deviceType}_WIDGET` as const,
          deviceId: device.id,
          groupId: groups[0].id,
        })),
      ),
    ),
    { initialValue: [] },
  );
  protected readonly sections = computed(() =>
    ENERGY_DEVICES.map((type) => ({
      type,
      devices: this.widgets().filter((widget) => widget.type === `${type}_WIDGET`),
    })).filter(({ devices }) => devices.length),
  );
  protected readonly isInIconView = signal(false);
  /** Charts are dear: made when first asked for, and from then on only hidden. */
  protected readonly widgetInitialized = signal(false);

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}

  protected setViewType(view: string): void {
    this.isInIconView.set(view === 'icons');
    if (view !== 'icons') this.widgetInitialized.set(true);
  }
}
