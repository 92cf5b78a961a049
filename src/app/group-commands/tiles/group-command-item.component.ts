/*
 * Chooses one of the three list tiles by `type` and hands the other inputs on to it unchanged.
 * When the type changes, the old tile is destroyed and another is created, so no state carries
 * over. The host has `display: contents`, which lets the tile take part in the parent's layout as
 * if there were no wrapper.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import {
  GroupLightsItemComponent,
  GroupShuttersItemComponent,
  GroupThermostatsItemComponent,
} from './group-command-items';

/** The tile of a group command whose kind is only known by its name. */
@Component({
  selector: 'gc-group-command-item',
  imports: [GroupLightsItemComponent, GroupShuttersItemComponent, GroupThermostatsItemComponent],
  template: `
    @switch (type()) {
      @case ('LIGHTS') {
        <gc-group-lights-item
          [groupId]="groupId()"
          [noActionOnClick]="noActionOnClick()"
          [displayNames]="displayNames()"
          [displayGroupName]="displayGroupName()"
        />
      }
      @case ('SHUTTERS') {
        <gc-group-shutters-item
          [groupId]="groupId()"
          [noActionOnClick]="noActionOnClick()"
          [displayNames]="displayNames()"
          [displayGroupName]="displayGroupName()"
        />
      }
      @case ('THERMOSTATS') {
        <gc-group-thermostats-item
          [groupId]="groupId()"
          [noActionOnClick]="noActionOnClick()"
          [displayNames]="displayNames()"
          [displayGroupName]="displayGroupName()"
        />
      }
    }
  `,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupCommandItemComponent {
  /** A `GROUP_COMMAND_TYPE`; anything else shows nothing. */
  readonly type = input.required<string | undefined>();
  readonly groupId = input.required<string>();
  /**
   * These defaults repeat those of `GroupCommandTile`. The template binds every one of them, so
   * the tile's own defaults never apply here; a change to one place needs the same change in the
   * other.
   */
  readonly noActionOnClick = input(false);
  readonly displayNames = input(true);
  readonly displayGroupName = input(false);
}
