/*
 * Picks the component that draws a favourite by its `type` and passes on the ids it needs: a
 * device gets both, a room or group command just `groupId`. Types other than device and room are
 * taken for group commands. The editing rows set `bare` as an attribute without a value, which
 * `booleanAttribute` turns into true.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { commandOf } from '../../group-commands/kinds';
import { GroupCommandItemComponent } from '../../group-commands/tiles/group-command-item.component';
import { GroupItemComponent } from '../../group-commands/tiles/group-item.component';
import { FAVORITE_TYPE, Favorite } from '../../services-api/users/favorite';
import { ProductItemLoaderComponent } from '../../tavrino/loaders/product-item-loader.component';

/** The tile of a device, a room, or a command to a whole room. */
@Component({
  selector: 'db-favorite-tile',
  imports: [GroupCommandItemComponent, GroupItemComponent, ProductItemLoaderComponent],
  template: `
    @let groupId = favorite().groupId;
    @let named = !bare();
    @switch (favorite().type) {
      @case (types.DEVICE) {
        <tn-product-item-loader
          [deviceId]="favorite().deviceId ?? ''"
          [groupId]="groupId"
          [noActionOnClick]="bare()"
          [displayNames]="named"
          [displayGroupName]="named"
        />
      }
      @case (types.GROUP) {
        <gc-group-item [groupId]="groupId" [displayGroupName]="named" />
      }
      @default {
        <gc-group-command-item
          [type]="commandOf(favorite())?.type"
          [groupId]="groupId"
          [noActionOnClick]="bare()"
          [displayNames]="named"
          [displayGroupName]="named"
        />
      }
    }
  `,
  styles: ':host { display: block; min-width: 0 }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteTileComponent {
  readonly favorite = input.required<Favorite>();
  /** If true, it shows no names and sends no commands. */
  readonly bare = input(false, { transform: booleanAttribute });

  /**
   * Templates can only use members of their class, hence this field and the next.
   */
  protected readonly types = FAVORITE_TYPE;
  /**
   * The template allows for a favourite without a command and then passes an undefined type.
   */
  protected readonly commandOf = commandOf;
}
