/*
 * Shows a room's image and, if wanted, its name, and opens the room's page in the master pane. It
 * extends `GroupView` directly, as it stands for the room itself and has no kind of command.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TabletService } from '../../tablet.service';
import { MultilineDirective } from '../../tavrino/format/multiline.directive';
import { GroupItemImageComponent } from '../../tavrino/icons/group-item-image.component';
import { GroupView } from '../group-command-view';

/** A room among the favourites. It leads to the room's page. */
@Component({
  selector: 'gc-group-item',
  imports: [GroupItemImageComponent, MultilineDirective],
  template: `
    @if (information(); as information) {
      <button
        type="button"
        [attr.aria-label]="information.itemName"
        (tap)="goToNavigation()"
        (press)="goToNavigation()"
      >
        <tn-group-item-image [group]="group()!" />
      </button>
      @if (displayGroupName()) {
        <div aria-hidden="true" tnMultiline="2">{{ information.itemName }}</div>
      }
    }
  `,
  styleUrl: './tile.scss',
  host: { class: 'tn-nav' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupItemComponent extends GroupView {
  readonly displayGroupName = input(true);

  private readonly tablet = inject(TabletService);

  /**
   * Tap and long press both end here. The path has to be awaited first because it names the way to
   * the room: for a kitchen on the ground floor it is the floor's id, a slash and the kitchen's
   * id, passed as one parameter.
   */
  protected async goToNavigation(): Promise<void> {
    void this.tablet.pushMaster('navigation', [await this.groups.getPath(this.group()!)]);
  }
}
