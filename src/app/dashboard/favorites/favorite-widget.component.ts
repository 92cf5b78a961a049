/*
 * Shows the favourites of the current dashboard, home or away, and keeps the pager on the page the
 * user chose. Settings and variant flow into `currentFavorites`, which `slidesArr` splits into
 * pages. Scrolling goes the other way: `notePage` derives the page index from the position, and
 * `showPage` stores a wanted page that `keepPage` restores once scrolling has come to rest.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, filter, map, of, switchMap, tap } from 'rxjs';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { PageState } from '../../panes/page-state';
import { Favorite, entryKey } from '../../services-api/users/favorite';
import { UserItemData } from '../../services-api/users/user-settings';
import { UserService } from '../../services-api/users/user.service';
import { TabletService } from '../../tablet.service';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { DashboardService } from '../../tavrino/services/dashboard.service';
import { inPages } from '../../utils/in-pages';
import { FavoriteTileComponent } from './favorite-tile.component';

const PAGE_SIZE = 8;
/** Milliseconds without a scroll event after which scrolling counts as ended. */
const REST_TIME = 100;

/** The dashboard's favourites: several pages to swipe, or a column beside the widgets. */
@Component({
  selector: 'db-favorite-widget',
  imports: [FavoriteTileComponent, RoundButtonComponent, TranslatePipe],
  templateUrl: './favorite-widget.component.html',
  styleUrl: './favorite-widget.component.scss',
  host: { '[class.column]': 'isTabletLandscape()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FavoriteWidgetComponent {
  protected readonly isTabletLandscape = toSignal(this.tablet.isTabletLandscape);
  protected readonly variant = toSignal(this.dashboard.dashboardHomeOrAway);
  /**
   * Without a user, the empty object clears the favourites. Settings that haven't loaded are
   * dropped instead, so the previous ones stay.
   */
  private readonly itemData$ = this.users.getCurrentUser().pipe(
    switchMap(
      (user) => user?.settings.pipe(map((settings) => settings?.itemData)) ?? of<UserItemData>({}),
    ),
    filter((data) => !!data),
  );
  /**
   * The number is logged at each emission while the page is shown, not just when it changes.
   */
  protected readonly currentFavorites = toSignal(
    combineLatest([this.itemData$, this.dashboard.dashboardHomeOrAway]).pipe(
      map(
        ([data, variant]) =>
          (variant === 'dashboardHome' ? data.favoritesHome : data.favoritesAway) ?? [],
      ),
      tap(
        ({ length }) =>
          this.page.shown() && this.analytics.logEvent('favorites_nb', { value: length }),
      ),
    ),
    { initialValue: [] },
  );
  /**
   * With 20 favourites, the size is 20 on a tablet in landscape, for a single column, and 8
   * elsewhere. An empty list gives a size of 0 there, which `inPages` has to accept.
   */
  protected readonly slidesArr = computed(() =>
    arrangeItems(
      this.currentFavorites(),
      this.isTabletLandscape() ? this.currentFavorites().length : PAGE_SIZE,
    ),
  );
  protected readonly currentPageIndex = signal(0);
  protected readonly trackByFavorite = entryKey;
  /** The page chosen by a tap on its bullet, until the user swipes. */
  protected wantedPage?: number;
  private restTimer?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly users: UserService,
    private readonly tablet: TabletService,
    private readonly dashboard: DashboardService,
    private readonly analytics: FirebaseAnalyticsService,
    private readonly page: PageState,
  ) {}

  protected openActionList(): void {
    void this.tablet.pushDetail('favorite-actions-list');
  }

  protected notePage(pager: HTMLElement): void {
    const { scrollLeft, clientWidth } = pager;
    // A pager without a layout has a width of 0, and 0 / 0 would make the index `NaN`. At 590 of
    // 390 pixels, 1.51 is rounded to page 2, counted from 0.
    if (clientWidth) this.currentPageIndex.set(Math.round(scrollLeft / clientWidth));
    // Not `scrollend`, which iPhones lack
    clearTimeout(this.restTimer);
    this.restTimer = setTimeout(() => this.keepPage(pager), REST_TIME);
  }

  protected showPage(pager: HTMLElement, index: number): void {
    this.wantedPage = index;
    this.keepPage(pager);
  }

  /** Scrolls to the chosen page again after scrolling has ended, since an earlier swipe may have continued. */
  private keepPage(pager: HTMLElement): void {
    // Compared with undefined because 0 is a valid page.
    if (this.wantedPage === undefined) return;
    const left = this.wantedPage * pager.clientWidth;
    // Positions can be fractional. An exact comparison might scroll again and again, as each
    // scroll event restarts the timer.
    if (Math.abs(left - pager.scrollLeft) >= 1) pager.scrollTo({ left });
  }
}

/** Distributes favourites to pages. Empty entries of a stored list take up space without a tile. */
function arrangeItems(favorites: Favorite[], size: number): Favorite[][] {
  // Filtering must follow the split; otherwise later favourites would move up into the gaps.
  return inPages(favorites, size).map((page) => page.filter(Boolean));
}
