import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { CATEGORIES } from '../services-api/devices/device-types';
import { DeviceService } from '../services-api/devices/device.service';
import { DeviceWithGroups } from '../services-api/groups/group-questions';
import { GroupService } from '../services-api/groups/group.service';
import { Widget } from '../services-api/users/favorite';
import { ToolbarToggleWidgetsComponent } from '../tavrino/controls/toolbar-toggle-widgets/toolbar-toggle-widgets.component';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';
import { ProductItemLoaderComponent } from '../tavrino/loaders/product-item-loader.component';
import { WidgetLoaderComponent } from '../tavrino/loaders/widget-loader.component';

/** Centrals first. */
const securityDevices = [
  ...CATEGORIES.find(({ name }) => name === 'SECURITY')!.deviceTypes!,
].reverse();

/** Every alarm of the home, as tiles or as widgets. */
@Component({
  selector: 'ma-alarms-list',
  imports: [
    MasterPageComponent,
    ProductItemLoaderComponent,
    ToolbarToggleWidgetsComponent,
    TranslatePipe,
    WidgetLoaderComponent,
  ],
  templateUrl: './my-alarms-list.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyAlarmsListComponent {
  protected readonly isInIconView = signal(false);
  protected readonly sections = toSignal(
    this.devices
      .getAllDevicesByTypes(securityDevices)
      .pipe(this.groups.getGroupsForDevices(), map(remapToMyAlarmsDevices)),
  );

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}
}

/** Each device stands under the first of its rooms; one without a room is left out. */
function remapToMyAlarmsDevices(entries: DeviceWithGroups[]) {
  return securityDevices
    .map((type) => ({
      type,
      widgets: entries
        .filter(({ device, groups }) => device.information.value?.deviceType === type && groups[0])
        .map(
          ({ device, groups }) =>
            ({
              type: `${type}_WIDGET`,
              deviceId: device.id,
              groupId: groups[0].id,
            }) satisfies Widget,
        ),
    }))
    .filter(({ widgets }) => widgets.length);
}
