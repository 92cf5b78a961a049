/*
 * Draws the button and caption shared by the tiles of group commands and turns gestures into pages
 * of the tablet's panes. A tile passes itself as `partOf`; its kind, room and display options are
 * read from there, while the look of the disc comes through separate inputs. The template derives
 * the state once and uses it both for the button's label and for the unknown look.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TabletService } from '../../tablet.service';
import { MultilineDirective } from '../../tavrino/format/multiline.directive';
import { GroupDiscComponent } from '../group-disc.component';
import { GroupCommandTile } from './group-command-tile';

/** The common part of all tiles of group commands. A tap opens the menu, a long press the details. */
@Component({
  selector: 'gc-generic-group-command-item',
  imports: [GroupDiscComponent, MultilineDirective, TranslatePipe],
  template: `
    @let tile = partOf();
    @let name = tile.kind.name | translate;
    @let group = tile.information();
    @let groupName = group?.itemName;
    @let state = (group && tile.kind.stateOf?.(group)) ?? '';
    <button
      type="button"
      class="genericItemButton"
      aria-haspopup="dialog"
      [class.noActionOnClick]="tile.noActionOnClick()"
      [attr.aria-label]="
        name + (groupName ? ', ' + groupName : '') + (state ? ': ' + (state | translate) : '')
      "
      (tap)="showContextMenu()"
      (press)="goToDetails()"
    >
      <gc-group-disc
        [icon]="tile.kind.icon"
        [borderColor]="borderColor() ?? tile.color()"
        [isOn]="isOn()"
        [halfBorder]="halfBorder()"
        [unknown]="state === 'UNDEFINED_STATE'"
      />
    </button>
    @if (tile.displayNames()) {
      <div aria-hidden="true" [class.textOff]="!textOn()">
        <span tnMultiline="2">{{ name }}</span>
        @if (tile.displayGroupName()) {
          <small tnMultiline="1">{{ groupName }}</small>
        }
      </div>
    }
  `,
  styleUrl: './tile.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericGroupCommandItemComponent {
  readonly partOf = input.required<GroupCommandTile>();
  /** Replaces the colour of the kind of command. */
  readonly borderColor = input<string>();
  /**
   * Left undefined by commands without an on or off state; the disc then gets neither `buttonOn`
   * nor `buttonOff`.
   */
  readonly isOn = input<boolean>();
  /**
   * False marks only the caption with `textOff`; the button stays as it is.
   */
  readonly textOn = input(true);
  readonly halfBorder = input(false);

  constructor(private readonly tablet: TabletService) {}

  protected showContextMenu(): void {
    // These members are called without the tile as their `this`. Signals allow that; an ordinary
    // method in their place would lose its tile.
    const { kind, group, noActionOnClick } = this.partOf();
    if (!noActionOnClick()) void this.tablet.pushActions(kind.menu, [group()?.id]);
  }

  protected goToDetails(): void {
    const { kind, group, noActionOnClick } = this.partOf();
    if (noActionOnClick()) return;
    // The order must match the route `group-command-details/:groupId/:favoriteType`.
    void this.tablet.pushDetail('group-command-details', [group()?.id, kind.favoriteType]);
  }
}
