/*
 * Reorders the rooms and devices of one group, showing a move at once and saving it for the
 * current user. The service's lists feed a writable signal, which a move overwrites until the
 * service delivers again. Both reorder methods build a copy with one list replaced and pass it to
 * store, which sets the signal and sends the order. The delay on incoming lists keeps them from
 * replacing the order while the user is still moving items.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { SubItems } from '../services-api/groups/group-questions';
import { GroupService } from '../services-api/groups/group.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { closeWithGroup } from '../tavrino/frames/close-when-missing';
import { ReorderItemComponent } from '../tavrino/controls/reorder-item/reorder-item.component';
import {
  Move,
  ReorderListDirective,
  moved,
} from '../tavrino/controls/reorder-item/reorder-list.directive';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { DoneBarComponent } from '../tavrino/frames/done-bar/done-bar.component';
import { GroupItemImageComponent } from '../tavrino/icons/group-item-image.component';
import { ProductItemLoaderComponent } from '../tavrino/loaders/product-item-loader.component';
import { debounceTimeAfterFirst } from '../utils/operators/debounce-time-after-first';

/** Updates of the lists wait until the user has paused for this many milliseconds. */
const QUIET = 2000;

/** The page for changing the order of rooms and devices in a group. Each move is saved at once. */
@Component({
  selector: 'na-edit-group-order',
  imports: [
    AsyncPipe,
    DoneBarComponent,
    GroupItemImageComponent,
    MultilineDirective,
    ProductItemLoaderComponent,
    ReorderItemComponent,
    ReorderListDirective,
    TranslatePipe,
  ],
  templateUrl: './edit-group-order.component.html',
  styles: `
    tn-group-item-image {
      width: 5.2rem;
    }
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditGroupOrderComponent {
  /**
   * The route has to name a group that the service knows, as the next field and the constructor
   * read its id immediately.
   */
  protected readonly group = this.groups.get(this.route.snapshot.params['groupId'])!;
  /**
   * A linkedSignal can be set by store, which the result of toSignal can't, and it still takes
   * over the next lists from the service. Undefined until the first ones arrive.
   */
  protected readonly children = linkedSignal(
    toSignal(this.groups.getOrderedSubItems(this.group.id).pipe(debounceTimeAfterFirst(QUIET))),
  );

  constructor(
    private readonly route: ActivatedRoute,
    private readonly groups: GroupService,
    private readonly users: UserService,
    protected readonly tablet: TabletService,
  ) {
    closeWithGroup(this.group.id);
  }

  /**
   * The spread keeps the devices as they are, because store saves both lists together.
   */
  protected reorderGroups(move: Move, children: SubItems): void {
    this.store({ ...children, groups: moved(children.groups, move) });
  }

  protected reorderDevices(move: Move, children: SubItems): void {
    this.store({ ...children, devices: moved(children.devices, move) });
  }

  private store(children: SubItems): void {
    // Set before saving, so the screen doesn't wait for the request. Without a current user, the
    // order changes on the screen alone.
    this.children.set(children);
    void this.users.getCurrentUser().value?.updateGroupOrder(this.group.id, children);
  }
}
