import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { filter, switchMap } from 'rxjs';
import { FAVORITE_TYPE } from '../services-api/users/favorite';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { TabletService } from '../tablet.service';
import { FavoriteComponent } from '../tavrino/menus/favorite/favorite.component';
import { GroupItemImageComponent } from '../tavrino/icons/group-item-image.component';

/** Indentation in rem for each level below the first. */
export const INDENT = 2;

/**
 * The path from the first level down to the current group. On the top level, and on a tablet in landscape, all
 * groups of the first level are shown too.
 */
@Component({
  selector: 'na-previous-group',
  imports: [AsyncPipe, FavoriteComponent, GroupItemImageComponent],
  templateUrl: './previous-group.component.html',
  styleUrl: './previous-group.component.scss',
  host: { '[class.portrait]': 'isPath()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreviousGroupComponent {
  /** The path to the current group, which is the last element. Empty on the top level. */
  readonly previousGroups = input.required<Group[]>();
  readonly homeGroup = input.required<Group | undefined>();

  protected readonly favoriteType = FAVORITE_TYPE.GROUP;
  private readonly isTabletLandscape = toSignal(this.tablet.isTabletLandscape);
  private readonly homeGroups = toSignal(
    toObservable(this.homeGroup).pipe(
      filter((home) => !!home),
      switchMap(({ id }) => this.groups.getOrderedSubGroups(id)),
    ),
    { initialValue: [] },
  );

  protected readonly isPath = computed(
    () => !this.isTabletLandscape() && this.previousGroups().length > 0,
  );
  protected readonly displayGroups = computed(() =>
    this.isPath() ? this.previousGroups() : joinArrays(this.homeGroups(), this.previousGroups()),
  );

  constructor(
    private readonly groups: GroupService,
    private readonly tablet: TabletService,
  ) {}

  protected goToLevel(group: Group): void {
    const path = this.previousGroups();
    const way = path.includes(group) ? path.slice(0, path.indexOf(group) + 1) : [group];
    void this.tablet.pushMaster('navigation', [way.map(({ id }) => id).join('/')]);
  }

  protected changeGroupBackground({ id }: Group): void {
    void this.tablet.pushDetail('navigation-group-background', [id]);
  }

  protected isCurrentGroup(group: Group): boolean {
    return group === this.previousGroups().at(-1);
  }

  protected indentGroupItem(group: Group): string {
    return `${Math.max(this.previousGroups().indexOf(group), 0) * INDENT}rem`;
  }
}

/** Replaces a group of the first level by the path that starts with it. */
function joinArrays(homeGroups: Group[], previousGroups: Group[]): Group[] {
  return homeGroups.flatMap((group) => (group === previousGroups[0] ? previousGroups : [group]));
}
