/*
 * Draws a row of the editing lists: a picture of the entry, and beside it whatever content the
 * parent projects. The entry's `type` selects the picture: a feature item, an icon from `ICONS`,
 * or else a tile, for which `tile` turns a widget into a favourite. The parent sets the row's
 * abilities by listening to `removeEvent` and by `enableAddEvent`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Output,
  computed,
  input,
  output,
} from '@angular/core';
import { FAVORITE_TYPE, Favorite } from '../../services-api/users/favorite';
import { ReorderItemComponent } from '../../tavrino/controls/reorder-item/reorder-item.component';
import { FavoriteFeatureItemComponent } from '../../tavrino/icons/favorite-feature-item.component';
import { FavoriteTileComponent } from '../favorites/favorite-tile.component';
import { Entry } from './chosen-list';

/** Types of widgets that are shown by the tile of a group command. */
const TILES: Partial<Record<string, FAVORITE_TYPE>> = {
  GROUP_LIGHTS_WIDGET: FAVORITE_TYPE.ALL_LIGHTS,
  GROUP_SHUTTERS_WIDGET: FAVORITE_TYPE.ALL_SHUTTTERS,
  GROUP_THERMOSTATS_WIDGET: FAVORITE_TYPE.ALL_THERMOSTATS,
};

/** Icons for types of widgets without a tile. */
const ICONS: Partial<Record<string, string>> = {
  CLOCK_WIDGET: 'tn-icon-interface-alarm-clock',
  NEXT_SEQUENCES_WIDGET: 'tn-icon-calendar',
};

/** A row with a small tile and further content. */
@Component({
  selector: 'gc-favorite-item',
  imports: [FavoriteFeatureItemComponent, FavoriteTileComponent, ReorderItemComponent],
  template: `
    @let entry = item();
    <tn-reorder-item
      [showRemove]="removeEvent.observed"
      [showReorder]="removeEvent.observed"
      (remove)="removeEvent.emit()"
    >
      <div class="icon tn-small-tile" [inert]="!isRoom()">
        @if (entry.type === 'FEATURE') {
          <fv-feature-item [widget]="entry" />
        } @else if (icons[entry.type]; as icon) {
          <span class="tn-disc activated"><i [class]="icon"></i></span>
        } @else {
          <db-favorite-tile bare [favorite]="tile()" />
        }
      </div>
      <div class="label" (tap)="enableAddEvent() && addEvent.emit()"><ng-content /></div>
    </tn-reorder-item>
  `,
  styles: `
    .tn-disc {
      width: 8rem;
      height: 8rem;
      font-size: 4rem;
    }
    .label {
      display: flex;
      align-items: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteItemComponent {
  readonly item = input.required<Entry>();
  /**
   * Unless this is true, a tap on the label does nothing.
   */
  readonly enableAddEvent = input(false);

  readonly addEvent = output();
  /** If a parent listens, the row has buttons to remove and move it. `EventEmitter`, since `output()` can't tell. */
  @Output() readonly removeEvent = new EventEmitter<void>();

  protected readonly icons = ICONS;
  /**
   * Pictures of other entries are `inert`, so they take neither taps nor focus.
   */
  protected readonly isRoom = computed(() => this.item().type === FAVORITE_TYPE.GROUP);
  /**
   * A numeric `type` is already that of a favourite and is kept. A string is looked up:
   * `GROUP_LIGHTS_WIDGET` becomes `ALL_LIGHTS`, and a type missing from `TILES` is drawn as a
   * device. Evaluated only when the template reaches its last branch, so features and icons never
   * get here.
   */
  protected readonly tile = computed((): Favorite => {
    const { type, deviceId, groupId = '' } = this.item();
    return {
      deviceId,
      groupId,
      type: typeof type === 'number' ? type : (TILES[type] ?? FAVORITE_TYPE.DEVICE),
    };
  });
}
