/*
 * Finds the device or group named by the route and shows its description inside a menu frame. The
 * constructor picks the service by the item type, and the template subscribes to the resulting
 * stream, so a changed description appears by itself.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable } from 'rxjs';
import { DeviceService } from '../../../services-api/devices/device.service';
import { GroupService } from '../../../services-api/groups/group.service';
import { ContextMenuSkeletonModalComponent } from '../../frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';

/** Shows the description that the installer has written for a device or a group. */
@Component({
  selector: 'tn-detail-header-info-context-menu',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent, TranslatePipe],
  template: `
    @if (information$) {
      <tn-context-menu-skeleton-modal [title]="'INFORMATION' | translate">
        @if (information$ | async; as information) {
          <p>{{ information.itemDescription }}</p>
        }
      </tn-context-menu-skeleton-modal>
    }
  `,
  styles:
    'p { margin: 0; font-size: var(--tn-text-l); overflow-wrap: anywhere; white-space: pre-line }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailHeaderInfoContextMenuComponent {
  protected readonly information$?: Observable<{ itemDescription?: string } | null>;

  constructor(route: ActivatedRoute, devices: DeviceService, groups: GroupService) {
    const { itemId, itemType } = route.snapshot.params;
    // The item type is optional in the route. Without it the stream stays undefined and the
    // template draws nothing, not even the frame.
    if (!itemType) return;
    // Any type other than 'group' is looked up as a device. An item that is not found also leaves
    // the stream undefined.
    const item = itemType === 'group' ? groups.get(itemId) : devices.get(itemId);
    this.information$ = item?.information;
  }
}
