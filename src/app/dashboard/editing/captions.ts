/*
 * Renders the text of a dashboard entry in two lines: what it is, and below it the group it
 * belongs to. Both components look up device and group by the ids in their input and read the
 * names through the async pipe, so a name that arrives later or changes appears by itself. They
 * differ in the source of the names: a favourite has just ids, whereas a widget may carry names of
 * its own.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { commandOf } from '../../group-commands/kinds';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { FAVORITE_TYPE, Favorite, Widget } from '../../services-api/users/favorite';

/**
 * Shared by both components; long names are cut off with an ellipsis instead of wrapping.
 */
const STYLES =
  '.singleline, small { display: block; overflow: hidden; text-overflow: ellipsis; white-space: nowrap }';

/** The caption of a favourite, with the current names of its device and group. */
@Component({
  selector: 'db-favorite-action-item',
  imports: [AsyncPipe, TranslatePipe],
  template: `
    @let groupName = (group()?.information | async)?.itemName;
    @let name = isRoom() ? groupName : (device()?.information | async)?.itemName;
    @if (name) {
      <span class="singleline">{{ name }}</span>
    } @else {
      {{ command() | translate }}
    }
    @if (!isRoom()) {
      <small>{{ groupName }}</small>
    }
  `,
  styles: STYLES,
  host: { class: 'tn-row-text' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteActionItemComponent {
  readonly favorite = input.required<Favorite>();

  /**
   * A favourite for a room or a group's command needs no device, so the template reads this with
   * `?.` and falls back to the command's name.
   */
  protected readonly device = computed(() => this.devices.get(this.favorite().deviceId));
  protected readonly group = computed(() => this.groups.get(this.favorite().groupId));
  /**
   * For a room, the group's name moves up to the first line, and the second is left out so that it
   * doesn't appear twice.
   */
  protected readonly isRoom = computed(() => this.favorite().type === FAVORITE_TYPE.GROUP);
  /**
   * Empty if the favourite stands for no command, so that the translate pipe still gets a string.
   */
  protected readonly command = computed(() => commandOf(this.favorite())?.name ?? '');

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}
}

/** The caption of a widget, with the names stored when it was chosen, or the current ones if there are none. */
@Component({
  selector: 'db-favorite-widget-item',
  imports: [AsyncPipe, TranslatePipe],
  template: `
    @let shown = widget();
    @if (shown.deviceName || shown.deviceId) {
      <span class="singleline">{{
        shown.deviceName || (device()?.information | async)?.itemName
      }}</span>
    } @else {
      {{ shown.featureType ?? shown.type | translate }}
    }
    @if (shown.groupName || shown.groupId) {
      <small>{{ shown.groupName || (group()?.information | async)?.itemName }}</small>
    }
  `,
  styles: STYLES,
  host: { class: 'tn-row-text' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteWidgetItemComponent {
  readonly widget = input.required<Widget>();

  /**
   * The template subscribes to the device's information only if the widget has no stored name,
   * because `||` stops at the first name it finds. The group below works the same way.
   */
  protected readonly device = computed(() => this.devices.get(this.widget().deviceId));
  protected readonly group = computed(() => this.groups.get(this.widget().groupId));

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}
}
