/*
 * Shows one group with its parents, subgroups and devices. The route parameter holds the whole
 * path of ids, which is turned into groups; the last one, or the home group if the path is empty,
 * is the current group. Its information and one shared stream of sub-items follow from it, and the
 * latter is split into ordered groups and the devices that have a tile. The navigation methods
 * build the parameter of the next page from the path they are given.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  signal,
  viewChild,
} from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, combineLatest, filter, map, of, shareReplay, switchMap } from 'rxjs';
import { SubItems } from '../services-api/groups/group-questions';
import { MenuButtonComponent } from '../tavrino/frames/menu-button/menu-button.component';
import { Device } from '../services-api/devices/device';
import { DeviceInformation } from '../services-api/devices/device-information';
import { follow } from '../services-api/items/follow';
import { Group, GroupInformation } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { TabletService } from '../tablet.service';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { ListEndDirective } from '../tavrino/gestures/list-end.directive';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';
import { hasTile } from '../tavrino/loaders/device-entry';
import { ProductItemLoaderComponent } from '../tavrino/loaders/product-item-loader.component';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { ThemeService } from '../services-api/users/theme.service';
import { GroupItemComponent } from './group-item.component';
import { NavigationHeaderComponent } from './navigation-header.component';
import { INDENT, PreviousGroupComponent } from './previous-group.component';

/** Number of tiles rendered in one step, about a screen: more at once would be slow on old tablets. */
const DEVICES_STEP = 20;

/** The page of a group: its parents, its subgroups and its devices. */
@Component({
  selector: 'na-navigation-detail',
  imports: [
    AsyncPipe,
    GroupItemComponent,
    ListEndDirective,
    LoadingComponent,
    MenuButtonComponent,
    NavigationHeaderComponent,
    PreviousGroupComponent,
    ProductItemLoaderComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './navigation-detail.component.html',
  styleUrl: './navigation-detail.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavigationDetailComponent {
  /** The groups from the first level down to the current one; empty on the top level. */
  protected readonly previousGroupsObservable: Observable<Group[]>;
  protected readonly homeGroupObservable: Observable<Group>;
  protected readonly isLoading$: Observable<boolean>;
  protected readonly groupObservable: Observable<Group>;
  protected readonly groupInformationObservable: Observable<GroupInformation>;
  protected readonly isGone$: Observable<boolean>;
  protected readonly orderedGroups$: Observable<Group[]>;
  protected readonly devicesObservable: Observable<Device[]>;
  /** Indentation of the lists, to match that of the current group above. */
  protected readonly indentListObservable: Observable<string>;

  /** Number of devices shown. Long lists are rendered in steps. */
  protected readonly shownDevices = signal(DEVICES_STEP);

  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  constructor(
    protected readonly tablet: TabletService,
    registry: ComponentRegistryService,
    route: ActivatedRoute,
    groups: GroupService,
    theme: ThemeService,
  ) {
    // The ids are joined by slashes, so 'a/b' gives the groups a and b. A missing parameter
    // becomes an empty string, which split turns into one empty id; filter(Boolean) drops it,
    // leaving an empty path for the top level.
    this.previousGroupsObservable = route.paramMap.pipe(
      map((parameters) => (parameters.get('idGroups') ?? '').split('/').filter(Boolean)),
      map((ids) => ids.map((id) => groups.get(id)!)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.homeGroupObservable = groups.getRootUid().pipe(
      map((uid) => groups.get(uid)!),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.isLoading$ = groups.isHomeLoading();
    // For a path of a and b this is b. The home group is followed only while the path is empty.
    this.groupObservable = this.previousGroupsObservable.pipe(
      switchMap((path) => (path.length ? of(path.at(-1)!) : this.homeGroupObservable)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    // Null information is held back, so subscribers get nothing before the group's data is there,
    // and keep the last value if it becomes null later.
    this.groupInformationObservable = this.groupObservable.pipe(
      switchMap(({ information }) => information),
      filter((information) => !!information),
    );
    this.isGone$ = this.previousGroupsObservable.pipe(
      switchMap((path) => (path.length ? groups.isMissing(path.at(-1)!.id) : of(false))),
    );

    // Shared, because both the groups and the devices are derived from it.
    const subItems$: Observable<SubItems> = this.groupObservable.pipe(
      switchMap(({ id }) => groups.getOrderedSubItems(id)),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.orderedGroups$ = subItems$.pipe(map(({ groups }) => groups));
    // Starts over when the sub-items or the theme change, as the theme takes part in deciding
    // which devices have a tile.
    this.devicesObservable = combineLatest([subItems$, theme.current]).pipe(
      switchMap(([{ devices }, theme]) => {
        const isShown = (information: DeviceInformation | null) =>
          hasTile(information, theme, registry);
        // The test runs again on the current information whenever follow emits, so a device can
        // come or go while the sub-items stay the same.
        return follow(devices, isShown).pipe(
          map((devices) => devices.filter(({ information }) => isShown(information.value))),
        );
      }),
    );

    // Outside tablet landscape, a path of three groups gives 3 * 2 = 6rem, one step more than the
    // 4rem of its last group in PreviousGroupComponent. A path of one group, the top level and
    // landscape give no indentation.
    this.indentListObservable = combineLatest([
      this.previousGroupsObservable,
      tablet.isTabletLandscape,
    ]).pipe(
      map(([{ length }, isLandscape]) =>
        !isLandscape && length > 1 ? `${length * INDENT}rem` : '0',
      ),
    );
    // The element of the current group exists only after rendering. This runs once, not on later
    // changes of the path.
    afterNextRender(() => this.refreshScroll());
  }

  protected showMoreDevices(): void {
    this.shownDevices.update((shown) => shown + DEVICES_STEP);
  }

  /**
   * The ids go into a single parameter, since the search route has just one. On the top level it
   * is left out.
   */
  protected openSearch(path: Group[]): void {
    void this.tablet.pushMaster('search', path.length ? [path.map(({ id }) => id).join('/')] : []);
  }

  /** Goes one level up or, from the top level, to the dashboard, regardless of the history. */
  protected goBack(path: Group[]): void {
    // From a/b/c this leads to a/b, and from a alone to the top level, because the list of parents
    // is empty.
    const parents = path.slice(0, -1).map(({ id }) => id);
    void this.tablet.returnToMaster(
      path.length ? 'navigation' : 'dashboard',
      parents.length ? [parents.join('/')] : [],
    );
  }

  /** Scrolls to the current group, so that its parents are just above the visible part. */
  private refreshScroll(): void {
    const content = this.content().nativeElement;
    // PreviousGroupComponent has the class portrait only when it shows just the path, so on the
    // top level and in landscape nothing is found and the scroll position stays.
    const current = content.querySelector<HTMLElement>('.portrait .current');
    if (current) content.scrollTop = current.offsetTop;
  }
}
