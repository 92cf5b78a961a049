import { Directive, computed, inject, input, untracked } from '@angular/core';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { Group } from '../../services-api/groups/group';
import { GroupService } from '../../services-api/groups/group.service';
import { Widget } from '../../services-api/users/favorite';
import { DeviceView } from './device-view';

/** Base class for a device's widget on the dashboard. The stored widget holds the ids of device and room. */
@Directive()
export abstract class DeviceWidget extends DeviceView {
  readonly widget = input.required<Widget>();

  private readonly devices = inject(DeviceService);
  private readonly groups = inject(GroupService);
  private readonly named = computed(() => {
    const { deviceId, groupId } = this.widget();
    // `untracked`, since asking for an item may start a request, which writes signals
    return untracked(() => ({
      device: this.devices.get(deviceId)!,
      group: this.groups.get(groupId),
    }));
  });

  override device(): Device {
    return this.named().device;
  }

  override group(): Group | null {
    return this.named().group;
  }
}
