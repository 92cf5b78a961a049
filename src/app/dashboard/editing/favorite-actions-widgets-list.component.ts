/*
 * Edits the favourites or widgets, depending on `type`, of the home or away dashboard. Two streams
 * feed it: `followList` replaces the `ChosenList` when the user, the dashboard's variant or the
 * theme changes, and `candidates` fills `offered`. `categories` is derived from both, so an added
 * entry leaves its category, and a removed one returns if it is still offered. Edits go through
 * the `ChosenList`, which shows them at once and writes them to the user's settings.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnDestroy,
  OnInit,
  computed,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  Observable,
  combineLatest,
  debounce,
  distinctUntilChanged,
  map,
  of,
  switchMap,
  timer,
} from 'rxjs';
import { appConfiguration } from '../../app-configuration';
import {
  FAVORITE_LOCATION,
  WIDGET_LOCATION,
  Widget,
  entryKey,
} from '../../services-api/users/favorite';
import { ThemeService } from '../../services-api/users/theme.service';
import { UserService } from '../../services-api/users/user.service';
import {
  Move,
  ReorderListDirective,
  moved,
} from '../../tavrino/controls/reorder-item/reorder-list.directive';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { DashboardService } from '../../tavrino/services/dashboard.service';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { Candidate } from './candidates';
import { FavoriteActionItemComponent, FavoriteWidgetItemComponent } from './captions';
import { ChosenList, Entry, QUIET } from './chosen-list';
import { FavoriteItemComponent } from './favorite-item.component';

const KINDS = {
  FAVORITE: {
    keys: FAVORITE_LOCATION,
    limit: appConfiguration.maximumFavorites,
    full: 'MAX_FAVORITES_REACHED',
  },
  WIDGET: {
    keys: WIDGET_LOCATION,
    limit: appConfiguration.maximumWidgets,
    full: 'MAX_WIDGETS_REACHED',
  },
};

/** Categories shown before or after the others, which are in alphabetical order. */
const RANKS: Partial<Record<string, number>> = { GROUPS: -1, OTHERS: 1 };

/** Lists the entries of the current dashboard and, by category, those that can be added. */
@Component({
  selector: 'db-favorite-actions-widgets-list',
  imports: [
    FavoriteActionItemComponent,
    FavoriteItemComponent,
    FavoriteWidgetItemComponent,
    GenericSettingsMenuComponent,
    LoadingComponent,
    NgTemplateOutlet,
    ReorderListDirective,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './favorite-actions-widgets-list.component.html',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteActionsWidgetsListComponent implements OnInit, OnDestroy {
  readonly type = input.required<keyof typeof KINDS>();
  readonly firstTitle = input.required<string>();
  readonly secondTitle = input.required<string>();
  readonly candidates = input.required<Observable<Candidate[]>>();

  /** Undefined until the user's settings have loaded. */
  protected readonly list = signal<ChosenList | undefined>(undefined);
  protected readonly isHome = signal(true);
  protected readonly selectedCategories = signal<Partial<Record<string, boolean>>>({});
  protected readonly entryKey = entryKey;

  private readonly offered = signal<Candidate[]>([]);
  /**
   * Entries are matched by `entryKey`, so a stored entry hides its candidate even if they are
   * different objects. While no list has loaded, `chosen` is empty and all candidates are left.
   * Elements keep the name order of `offered`, and a category disappears with its last element.
   */
  protected readonly categories = computed(() => {
    const chosen = new Set(this.list()?.entries().map(entryKey));
    const left = this.offered().filter(({ entry }) => !chosen.has(entryKey(entry)));
    return [...new Set(left.map(({ category }) => category))]
      .sort((one, other) => this.compareDeviceCategory(one, other))
      .map((category) => ({ category, elements: left.filter((one) => one.category === category) }));
  });

  constructor(
    private readonly users: UserService,
    private readonly theme: ThemeService,
    private readonly dashboard: DashboardService,
    private readonly popIns: PopInService,
    private readonly translate: TranslateService,
    private readonly destroyRef: DestroyRef,
  ) {}

  /**
   * Required inputs can't be read in the constructor yet. `candidates` is read just once, so a
   * parent has to keep passing the same stream.
   */
  ngOnInit(): void {
    this.followList();
    // Updates needn't wait for a pause while nothing is shown yet
    const isHomeOffered = () => this.offered().some(({ entry }) => entry.groupId);
    // Each emission restarts the timer. Once an entry with a `groupId` is offered, new candidates
    // wait for 4000 ms without another emission; before that, for a timer of 0 ms.
    this.candidates()
      .pipe(
        // Never at once: a tile that is just being drawn may have made the home known
        debounce(() => timer(isHomeOffered() ? QUIET : 0)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((candidates) =>
        this.offered.set([...candidates].sort((one, other) => one.name.localeCompare(other.name))),
      );
  }

  /**
   * The `ChosenList` has its own subscription to the settings, which `takeUntilDestroyed` doesn't
   * end.
   */
  ngOnDestroy(): void {
    this.list()?.close();
  }

  protected toggleVisibility(category: string): void {
    this.selectedCategories.update((open) => ({ ...open, [category]: !open[category] }));
  }

  /**
   * The limit is checked before adding: if it were 8, a list of 7 would still grow, while a list
   * of 8 would bring the message.
   */
  protected addToFavorites(list: ChosenList, entry: Entry): void {
    const { limit, full } = KINDS[this.type()];
    if (list.entries().length < limit) list.add(entry);
    else this.popIns.showMessage(full, true);
  }

  /**
   * The move concerns the shown rows only. If A, X, B are stored, X is hidden and B is moved to
   * the top, the new order B, A results in B, X, A.
   */
  protected reorderFavorites(list: ChosenList, move: Move): void {
    list.reorder(moved(list.entries(), move));
  }

  /** Updates the heading and the list at the same time. */
  private followList(): void {
    const currentUser = this.users.getCurrentUser();
    // The user is passed on only once `itemData` exists, and `distinctUntilChanged` drops
    // repetitions of the same user. Otherwise every change of the settings, including the list's
    // own writes, would create a new `ChosenList` and bypass its wait for a quiet moment.
    combineLatest([
      currentUser.pipe(
        switchMap(
          (user) =>
            user?.settings.pipe(map((settings) => (settings?.itemData ? user : null))) ?? of(null),
        ),
        distinctUntilChanged(),
      ),
      this.dashboard.dashboardHomeOrAway.pipe(
        map((variant) => variant === 'dashboardHome'),
        distinctUntilChanged(),
      ),
      this.theme.current,
    ])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([user, isHome, { widgets }]) => {
        // Stored widgets whose type the theme lacks are hidden, not deleted. Favourites aren't
        // filtered.
        const { keys } = KINDS[this.type()];
        const canShow = (entry: Entry) =>
          this.type() === 'FAVORITE' || !!widgets[(entry as Widget).type];
        // Without this, the replaced list would go on following the settings.
        this.list()?.close();
        this.isHome.set(isHome);
        this.list.set(
          user ? new ChosenList(user, isHome ? keys.HOME : keys.AWAY, canShow) : undefined,
        );
      });
  }

  private compareDeviceCategory(one: string, other: string): number {
    const [name, otherName] = [one, other].map((key): string =>
      this.translate.instant(`CATEGORIES.${key}`),
    );
    // Ranks decide first: `GROUPS` against an unranked category gives -1 - 0 = -1 and comes first.
    // Equal ranks give 0, so that the translated names are compared.
    return (RANKS[one] ?? 0) - (RANKS[other] ?? 0) || name.localeCompare(otherName);
  }
}
