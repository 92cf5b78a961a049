/*
 * Draws one group as a button with its image and name, and hands the whole group to the parent
 * when it is clicked. The button appears only once the group's information stream has delivered a
 * value, so a group without information leaves no empty button behind.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { Group } from '../services-api/groups/group';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { GroupItemImageComponent } from '../tavrino/icons/group-item-image.component';

/** A room that can be opened. */
@Component({
  selector: 'ds-device-selector-group-item',
  imports: [AsyncPipe, GroupItemImageComponent, MultilineDirective],
  template: `
    @if (group().information | async; as information) {
      <button type="button" (click)="selectGroup.emit(group())">
        <tn-group-item-image [group]="group()" />
        <span tnMultiline="2">{{ information.itemName }}</span>
      </button>
    }
  `,
  styles: `
    button {
      display: grid;
      justify-items: center;
      gap: var(--tn-space-s);
      width: 100%;
      font-weight: 600;
    }
    tn-group-item-image {
      width: 8rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceSelectorGroupItemComponent {
  readonly group = input.required<Group>();
  /**
   * Emits the group itself, not a path, because the groups that lead to it are not known here.
   */
  readonly selectGroup = output<Group>();
}
