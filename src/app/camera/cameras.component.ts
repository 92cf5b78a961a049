import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Device } from '../services-api/devices/device';
import { CATEGORIES } from '../services-api/devices/device-types';
import { DeviceService } from '../services-api/devices/device.service';
import { DeviceWithGroups } from '../services-api/groups/group-questions';
import { GroupService } from '../services-api/groups/group.service';
import { Widget } from '../services-api/users/favorite';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';
import { WidgetLoaderComponent } from '../tavrino/loaders/widget-loader.component';

const cameraDevices = CATEGORIES.find(({ name }) => name === 'CAMERAS')!.deviceTypes!;
/** Accepted by the installer, or entered by hand. */
const IN_USE: unknown[] = ['DISCOVERED_AND_ACCEPTED', 'NOT_DISCOVERED'];

/** What every camera of the home sees. */
@Component({
  selector: 'ca-cameras',
  imports: [MasterPageComponent, TranslatePipe, WidgetLoaderComponent],
  template: `
    <tn-master-page [heading]="'MY_CAMERAS' | translate">
      @if (widgets()?.length) {
        <div class="tn-cards">
          @for (widget of widgets(); track widget.deviceId + '/' + widget.groupId) {
            <db-widget-loader [widget]="widget" />
          }
        </div>
        <p class="tn-hint">{{ 'CAMERA.HOLD_HINT' | translate }}</p>
      } @else if (widgets()) {
        <p class="tn-empty">
          <i class="tn-icon-device-camera"></i>{{ 'MY_CAMERAS_NO_DEVICES' | translate }}
        </p>
      }
    </tn-master-page>
  `,
  styles: `
    .tn-cards {
      grid-template-columns: 100%;
      max-width: 46rem;
      margin: 0 auto;
    }

    .tn-hint {
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CamerasComponent {
  protected readonly widgets = toSignal(
    this.devices.getAllDevicesByTypes(cameraDevices).pipe(
      map((devices) => getDevicesSorted(devices.filter(isInUse))),
      this.groups.getGroupsForDevices(),
      map((entries) => entries.filter(({ groups }) => groups.length).map(widget)),
    ),
  );

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}
}

const isInUse = ({ information }: Device) => IN_USE.includes(information.value?.['discoveryState']);

function getDevicesSorted(devices: Device[]): Device[] {
  const name = ({ information }: Device) => information.value?.itemName ?? '';
  return devices.sort((a, b) => Number(name(a) > name(b)) - Number(name(a) < name(b)));
}

const widget = ({ device, groups }: DeviceWithGroups): Widget => ({
  type: `${device.information.value?.deviceType}_WIDGET`,
  deviceId: device.id,
  groupId: groups[0].id,
});
