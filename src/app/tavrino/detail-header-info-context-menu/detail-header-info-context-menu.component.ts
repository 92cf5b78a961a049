/*
 * Shows the description of the item that the current route names, inside the frame of a context
 * menu. The constructor picks the item from the route parameters, and the template follows its
 * `information` through the async pipe, which also ends the subscription with the component.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Device } from '../../services-api/device';
import { DeviceService } from '../../services-api/device.service';
import { Group } from '../../services-api/group';
import { GroupService } from '../../services-api/group.service';
import { ContextMenuSkeletonModalComponent } from '../context-menu-skeleton-modal/context-menu-skeleton-modal.component';

/** What the box says about a device or a group in free words. */
@Component({
  selector: 'tn-detail-header-info-context-menu',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent],
  template: `
    @if (item) {
      <tn-context-menu-skeleton-modal>
        @if (item.information | async; as information) {
          <p>{{ information.itemDescription }}</p>
        }
      </tn-context-menu-skeleton-modal>
    }
  `,
  styles: 'p { margin: 0; font-size: var(--tn-text-l); overflow-wrap: anywhere }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailHeaderInfoContextMenuComponent {
  protected readonly item: Device | Group | null = null;

  constructor(route: ActivatedRoute, devices: DeviceService, groups: GroupService) {
    const { itemId, itemType } = route.snapshot.params;
    // The snapshot is read once, so later parameters don't change the item of this instance. A
    // type other than `group` counts as a device. Without a type, `item` stays null and the
    // template renders nothing.
    if (itemType) this.item = itemType === 'group' ? groups.get(itemId) : devices.get(itemId);
  }
}
