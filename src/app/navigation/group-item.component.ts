/*
 * Draws a group's picture and name once its information has arrived. A tap navigates to the group,
 * and a press opens the page for its picture. The two routes take different parameters: navigation
 * needs the path through the parent groups, the picture page just the id.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { TabletService } from '../tablet.service';
import { GroupItemImageComponent } from '../tavrino/icons/group-item-image.component';
import { MultilineDirective } from '../tavrino/format/multiline.directive';

/** A room as a picture with its name. */
@Component({
  selector: 'na-group-item',
  imports: [AsyncPipe, GroupItemImageComponent, MultilineDirective],
  template: `
    @if (group().information | async; as information) {
      <button
        type="button"
        [attr.aria-label]="information.itemName"
        (tap)="selectGroup(group())"
        (press)="changeGroupBackground(group())"
      >
        <tn-group-item-image [group]="group()" />
      </button>
      <span aria-hidden="true" tnMultiline="2">{{ information.itemName }}</span>
    }
  `,
  styleUrl: './group-item.component.scss',
  host: { class: 'tn-nav' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupItemComponent {
  readonly group = input.required<Group>();

  constructor(
    private readonly tablet: TabletService,
    private readonly groups: GroupService,
  ) {}

  /**
   * The path is resolved asynchronously, so navigation starts a little after the tap. A bedroom on
   * the floor upstairs gives 'upstairs/bedroom'.
   */
  protected async selectGroup(group: Group): Promise<void> {
    void this.tablet.pushMaster('navigation', [await this.groups.getPath(group)]);
  }

  /**
   * Changes nothing yet, but opens the page where a picture can be chosen.
   */
  protected changeGroupBackground({ id }: Group): void {
    void this.tablet.pushDetail('navigation-group-background', [id]);
  }
}
