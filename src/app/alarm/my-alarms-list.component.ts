/*
 * Collects the devices of the security types, sorts them by type and turns them into widgets for
 * the template. The order of types is fixed once, when the module loads, and serves both as the
 * query and as the sort order.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { typeOf, typesIn } from '../services-api/devices/device-types';
import { DeviceService } from '../services-api/devices/device.service';
import { GroupService } from '../services-api/groups/group.service';
import { ToolbarToggleWidgetsComponent } from '../tavrino/controls/toolbar-toggle-widgets/toolbar-toggle-widgets.component';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';
import { NoItemsComponent } from '../tavrino/frames/no-items/no-items.component';
import { TilesByTypeComponent } from '../tavrino/loaders/tiles-by-type.component';
import { WidgetLoaderComponent } from '../tavrino/loaders/widget-loader.component';
import { widgetsOf } from '../tavrino/loaders/widgets-of';

/** Centrals first. */
const TYPES = typesIn('SECURITY').toReversed();

/** Every alarm of the home, as tiles or as widgets. */
@Component({
  selector: 'ma-alarms-list',
  imports: [
    MasterPageComponent,
    NoItemsComponent,
    TilesByTypeComponent,
    ToolbarToggleWidgetsComponent,
    TranslatePipe,
    WidgetLoaderComponent,
  ],
  templateUrl: './my-alarms-list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyAlarmsListComponent {
  protected readonly isInIconView = signal(false);
  protected readonly types = TYPES;
  /**
   * Filtering once per type makes the result follow TYPES: with types [B, A], the devices a1, b1,
   * a2 become b1, a1, a2. The signal is undefined until the first result arrives, which differs
   * from an empty list.
   */
  protected readonly widgets = toSignal(
    this.devices.getAllDevicesByTypes(TYPES).pipe(
      map((devices) =>
        TYPES.flatMap((type) =>
          devices.filter(({ information }) => typeOf(information.value) === type),
        ),
      ),
      this.groups.getGroupsForDevices(),
      map(widgetsOf),
    ),
  );

  /**
   * The initializer of `widgets` already reads both services, so they must be assigned before the
   * fields are initialized.
   */
  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}
}
