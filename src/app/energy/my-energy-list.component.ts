import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map, switchMap } from 'rxjs';
import { typesIn } from '../services-api/devices/device-types';
import { DeviceService } from '../services-api/devices/device.service';
import { GroupService } from '../services-api/groups/group.service';
import { nameOf, follow } from '../services-api/items/follow';
import { ToolbarToggleWidgetsComponent } from '../tavrino/controls/toolbar-toggle-widgets/toolbar-toggle-widgets.component';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';
import { TilesByTypeComponent } from '../tavrino/loaders/tiles-by-type.component';
import { WidgetLoaderComponent } from '../tavrino/loaders/widget-loader.component';
import { widgetsOf } from '../tavrino/loaders/widgets-of';

/** The page with all meters and energy managers that are in a room, as tiles or charts. */
@Component({
  selector: 'me-energy-list',
  imports: [
    MasterPageComponent,
    TilesByTypeComponent,
    ToolbarToggleWidgetsComponent,
    TranslatePipe,
    WidgetLoaderComponent,
  ],
  templateUrl: './my-energy-list.component.html',
  styles: `
    /* Hides types without a widget. */
    db-widget-loader:not([data-qm-component-widget]),
    [hidden] {
      display: none;
    }

    /* All as high as a chart, so that the cards stand in rows. */
    db-widget-loader {
      --rows: 6 !important;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyEnergyListComponent {
  protected readonly types = typesIn('ENERGY');
  protected readonly widgets = toSignal(
    this.devices.getAllDevicesByTypes(this.types).pipe(
      this.groups.getGroupsForDevices(),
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
      map(widgetsOf),
    ),
    { initialValue: [] },
  );

  protected readonly isInIconView = signal(false);
  /** Charts are slow to create, so they are created on first use and later only hidden. */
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
