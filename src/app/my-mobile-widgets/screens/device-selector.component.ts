/*
 * Lets the user walk through the groups until a device or group command is picked for the button.
 * Opening a group pushes this page again with the path that the selector emitted, so the position
 * is kept in the route and not in shared state. A pick is stored in the widget service under the
 * action id, then the action page opens with the same id. Without an id in the route, the selector
 * is not shown.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { of } from 'rxjs';
import { DeviceSelectorComponent } from '../../device-selector/device-selector.component';
import { GroupCommandPick } from '../../device-selector/device-selector.service';
import { Device } from '../../services-api/devices/device';
import { GroupService } from '../../services-api/groups/group.service';
import { NavbarComponent } from '../../tavrino/frames/navbar/navbar.component';
import { ScrollbarDirective } from '../../tavrino/frames/scrollbar.directive';
import { WidgetStep } from './widget-step';

/** The page for selecting a button's device or group command. */
@Component({
  selector: 'mmw-my-mobile-widgets-device-selector',
  imports: [DeviceSelectorComponent, NavbarComponent, ScrollbarDirective, TranslatePipe],
  template: `
    <tn-navbar [title]="'MOBILE_WIDGET.SELECT_DEVICE' | translate" (cancel)="backToWidgetList()" />
    <div class="tn-scroll tn-content" [shouldDisplayScrollbar]="false">
      @if (actionId) {
        <ds-device-selector
          [previousGroupsObservable]="previousGroupsObservable"
          (selectDevice)="selectDevice($event)"
          (selectGroup)="selectGroup($event)"
          (selectGroupCommandType)="selectGroupCommandType($event)"
        />
      }
    </div>
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyMobileWidgetsDeviceSelectorComponent extends WidgetStep {
  private readonly groups = inject(GroupService);
  /**
   * The path 'home/upstairs' gives ['home', 'upstairs'], and a missing parameter gives an empty
   * list.
   */
  private readonly path = this.parameters.get('idGroups')?.split('/') ?? [];
  /**
   * Ids for which the service has no group are dropped by flatMap. The lookup happens once, when
   * the page is created.
   */
  protected readonly previousGroupsObservable = of(
    this.path.flatMap((id) => this.groups.get(id) ?? []),
  );

  protected selectDevice(device: Device): void {
    // Stored before navigating, since the action page takes its device from the stored action.
    this.widgets.setDevice(this.actionId, device);
    void this.tablet.pushDetail('mobile-widget-action', [this.actionId]);
  }

  protected selectGroup(path: string): void {
    void this.tablet.pushDetail('mobile-widget-selector', [this.actionId, path]);
  }

  protected selectGroupCommandType({ groupCommandType, groupId }: GroupCommandPick): void {
    this.widgets.setGroupCommandType(this.actionId, groupCommandType, groupId);
    void this.tablet.pushDetail('mobile-widget-action', [this.actionId]);
  }
}
