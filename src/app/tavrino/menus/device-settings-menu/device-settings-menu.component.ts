/*
 * Prepares the options for a device or a group's commands and opens the menu pages behind them.
 * The constructor takes everything from the route once; whether a device was found then decides
 * the favourite type, the source of the description and the parameters passed on. The open methods
 * push further settings pages, whose parameters depend on their order.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, filter, switchMap } from 'rxjs';
import { Device } from '../../../services-api/devices/device';
import { DeviceService } from '../../../services-api/devices/device.service';
import { DEVICE_TYPES } from '../../../services-api/devices/device-types';
import { FAVORITE_TYPE } from '../../../services-api/users/favorite';
import { GroupService } from '../../../services-api/groups/group.service';
import { UserService } from '../../../services-api/users/user.service';
import { TabletService } from '../../../tablet.service';
import { ContextMenuSkeletonModalComponent } from '../../frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { MenuEntryComponent } from '../menu-entry/menu-entry.component';

/** The options of a detail page: of its device or, without one, of the page with a group's commands. */
@Component({
  selector: 'tn-device-settings-menu',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent, MenuEntryComponent, TranslatePipe],
  templateUrl: './device-settings-menu.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceSettingsMenuComponent {
  protected readonly device: Device | null;
  protected readonly information$?: Observable<{ itemDescription?: string } | null>;
  protected readonly isFavorite$: Observable<boolean>;

  private readonly type: FAVORITE_TYPE;
  private readonly groupId: string;
  private readonly color: string;

  constructor(
    route: ActivatedRoute,
    devices: DeviceService,
    groups: GroupService,
    users: UserService,
    private readonly tablet: TabletService,
  ) {
    const { deviceId, groupId, color, type } = route.snapshot.params;
    this.device = devices.get(deviceId);
    // The device comes first, and the group is the fallback; if neither exists there is no stream.
    this.information$ = (this.device ?? groups.get(groupId))?.information;
    this.groupId = groupId;
    this.color = color;
    // The type in the route counts only without a device. Route parameters are text, so it is
    // converted to match the numeric values of the enum.
    this.type = this.device ? FAVORITE_TYPE.DEVICE : Number(type);
    const favorite = { type: this.type, groupId, deviceId };
    // A change of user switches to the favourites of the new one and drops the former
    // subscription.
    this.isFavorite$ = users.getCurrentUser().pipe(
      filter((user) => !!user),
      switchMap((user) => user.isFavorite(favorite)),
    );
  }

  /**
   * A type that is not in the list, or has no custom icons enabled, gives false.
   */
  protected canCustomizeIcon(deviceType: string | undefined): boolean {
    return DEVICE_TYPES.some(
      ({ type, enableCustomIcon }) => type === deviceType && enableCustomIcon,
    );
  }

  /**
   * The empty text keeps the device's place in the parameters. Without it the group id would move
   * up and be read as the device id.
   */
  protected openFavoriteMenu(): void {
    void this.tablet.pushSettings('favorites-context-menu', [
      this.device?.id ?? '',
      this.groupId,
      this.type,
    ]);
  }

  /**
   * Needs a device, so the entry must not be offered on the page for a group's commands.
   */
  protected openCustomizeIconMenu(): void {
    void this.tablet.pushSettings('device-custom-icon-menu', [this.device!.id, this.color]);
  }

  /**
   * The second value tells the information page which service to ask for the id that comes first.
   */
  protected openDetailHeaderContextMenu(): void {
    void this.tablet.pushSettings(
      'detail-header-info-context-menu',
      this.device ? [this.device.id, 'device'] : [this.groupId, 'group'],
    );
  }
}
