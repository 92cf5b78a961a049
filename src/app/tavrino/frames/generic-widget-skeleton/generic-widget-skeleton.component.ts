/*
 * Draws a dashboard widget's title, room and projected content, and turns a long press into a
 * popup or a detail page. The widget's ids are resolved to a device and a group once at the start;
 * the template then follows their information through async pipes. Whether a device was found also
 * decides which detail page opens.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input, output } from '@angular/core';
import { Device } from '../../../services-api/devices/device';
import { DeviceService } from '../../../services-api/devices/device.service';
import { FAVORITE_TYPE, Widget } from '../../../services-api/users/favorite';
import { Group } from '../../../services-api/groups/group';
import { GroupService } from '../../../services-api/groups/group.service';
import { TabletService } from '../../../tablet.service';

/**
 * Shared by all instances and only counted up, so that the ids which link a widget to its title
 * stay unique on the page.
 */
let widgets = 0;

/** The frame of a dashboard widget: a title with the room's name, and the content below. */
@Component({
  selector: 'tn-generic-widget-skeleton',
  imports: [AsyncPipe],
  template: `
    <header [id]="titleId">
      <h2>{{ widgetTitle() || (device?.information | async)?.itemName }}</h2>
      @if (group) {
        <small>{{ (group.information | async)?.itemName || '--' }}</small>
      }
    </header>
    <div class="body" [class.intrusion]="hasIntrusion()" (press)="handlePress()">
      <ng-content />
    </div>
  `,
  styleUrl: './generic-widget-skeleton.component.scss',
  host: { role: 'group', '[attr.aria-labelledby]': 'titleId' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericWidgetSkeletonComponent implements OnInit {
  readonly widget = input.required<Widget>();
  /** Replaces the device's name. */
  readonly widgetTitle = input<string>();
  /** For a widget without a device: the kind of group commands that it shows. */
  readonly favoriteType = input<FAVORITE_TYPE>();
  readonly shouldGoToDetailsOnPress = input(true);
  /** Whether a long press opens a popup instead of the details. */
  readonly hasPopup = input(false);
  readonly hasIntrusion = input(false);

  readonly showPopup = output<void>();

  protected readonly titleId = `widget-${widgets++}`;
  protected device: Device | null = null;
  protected group: Group | null = null;

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly tablet: TabletService,
  ) {}

  /**
   * Inputs aren't set yet in the constructor, and reading a required one there would throw. A
   * widget without a device id keeps null, which marks it as one for group commands.
   */
  ngOnInit(): void {
    const { deviceId, groupId } = this.widget();
    this.device = deviceId ? this.devices.get(deviceId) : null;
    this.group = this.groups.get(groupId);
  }

  /**
   * The popup takes precedence, even if details are allowed as well. With both inputs off, a long
   * press does nothing.
   */
  protected handlePress(): void {
    if (this.hasPopup()) this.showPopup.emit();
    else if (this.shouldGoToDetailsOnPress()) this.goToDetails();
  }

  /**
   * The arguments go by position and differ per page: device and group for a device, group and
   * favorite type for group commands.
   */
  private goToDetails(): void {
    const { groupId } = this.widget();
    if (this.device) void this.tablet.pushDetail('device-details', [this.device.id, groupId]);
    else void this.tablet.pushDetail('group-command-details', [groupId, this.favoriteType()]);
  }
}
