/*
 * Builds the start page from the current user's stored widgets. `chosenWidgets` follows the user,
 * the settings and the choice between home and away; the constructor drops what the theme can't
 * show and turns the result into a signal. The page then renders a growing part of that list,
 * whose length `paginator` holds and scrolling or an open side pane raises. The same shared stream
 * feeds the analytics. Navigation goes through the tablet service, which also tells which panes
 * are open.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  computed,
  effect,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, combineLatest, filter, map, of, shareReplay, switchMap } from 'rxjs';
import { SplashScreen } from '../../platform/splash-screen';
import { appConfiguration } from '../app-configuration';
import { MenuButtonComponent } from '../tavrino/frames/menu-button/menu-button.component';
import { FirebaseAnalyticsService } from '../firebase-analytics.service';
import { PageState } from '../panes/page-state';
import { PresenceSimulationService } from '../services-api/home-statuses/presence-simulation.service';
import { Widget, entryKey } from '../services-api/users/favorite';
import { GroupService } from '../services-api/groups/group.service';
import { LifecycleService } from '../services-api/cache/lifecycle.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { ListEndDirective } from '../tavrino/gestures/list-end.directive';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';
import { ThemeService } from '../services-api/users/theme.service';
import { WidgetLoaderComponent } from '../tavrino/loaders/widget-loader.component';
import { DashboardService } from '../tavrino/services/dashboard.service';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { FavoriteWidgetComponent } from './favorites/favorite-widget.component';
import { FloatingButtonComponent } from './floating-button/floating-button.component';
import { PresenceSimulationNotifComponent } from './floating-button/presence-simulation-notif.component';

/**
 * Milliseconds from the start of this page until the splash screen is hidden.
 */
const SPLASH_DELAY = 1000;

/** The first screen after the login: the favourites and widgets that the user has chosen for being at home, or away. */
@Component({
  selector: 'db-dashboard',
  imports: [
    AsyncPipe,
    FavoriteWidgetComponent,
    FloatingButtonComponent,
    ListEndDirective,
    LoadingComponent,
    MenuButtonComponent,
    PresenceSimulationNotifComponent,
    RoundButtonComponent,
    TranslatePipe,
    WidgetLoaderComponent,
  ],
  templateUrl: './dashboard.component.html',
  styleUrl: './dashboard.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardComponent implements OnInit {
  protected readonly user$ = this.users.getCurrentUser();
  /**
   * One pending reason is enough. Undefined, and so falsy, until both sources have emitted.
   */
  protected readonly isLoading = toSignal(
    combineLatest([this.groups.isHomeLoading(), this.users.isFillingDashboards$]).pipe(
      map((reasons) => reasons.some(Boolean)),
    ),
  );
  protected readonly isTabletLandscape = toSignal(this.tablet.isTabletLandscape);
  protected readonly floatingButton = viewChild<{ isListShown(): boolean }>('floating');
  protected readonly presenceState = toSignal(this.presence.presenceSimulationState, {
    requireSync: true,
  });
  protected readonly popUpAutocloseAfter5s = signal(true);
  protected readonly trackByWidget = entryKey;
  private readonly isDetailOpen = toSignal(this.tablet.detail$);
  private readonly isSettingsOpen = toSignal(this.tablet.settings$);
  private readonly isSidePaneOpen = computed(() => this.isDetailOpen() || this.isSettingsOpen());

  /** Widgets of the current dashboard for which the theme has a view. */
  private readonly widgetsObservable: Observable<Widget[]>;
  /**
   * Assigned in the constructor, because its source is built there; the type is inferred from that
   * assignment.
   */
  protected readonly widgets;
  /** Number of widgets shown. More are added when the user scrolls to the end. */
  private readonly paginator = signal(appConfiguration.scrollWidgetStep);
  /**
   * Undefined until the widgets are known. A `paginator` of Infinity gives the whole list, also
   * when widgets are added later.
   */
  protected readonly widgetsPaginated = computed(() => this.widgets()?.slice(0, this.paginator()));
  /**
   * May be read only once `widgets` has a value, since before that the assertions fail at run
   * time. With 12 of 30 widgets shown it is true, with all of them false.
   */
  protected readonly infiniteScroll = computed(
    () => this.widgetsPaginated()!.length < this.widgets()!.length,
  );
  /** True on phones while the settings pane partly covers this page. */
  protected readonly isCovered = computed(() => !this.isTabletLandscape() && this.isSidePaneOpen());

  constructor(
    private readonly users: UserService,
    private readonly groups: GroupService,
    private readonly dashboard: DashboardService,
    private readonly tablet: TabletService,
    private readonly analytics: FirebaseAnalyticsService,
    private readonly splashScreen: SplashScreen,
    private readonly presence: PresenceSimulationService,
    protected readonly page: PageState,
    private readonly destroyRef: DestroyRef,
    theme: ThemeService,
    lifecycle: LifecycleService,
  ) {
    // Filters again when the theme or the list changes. `widget?.type` lets an empty entry in a
    // stored list drop out instead of throwing. The result is shared because both the signal and
    // the analytics subscribe: the second gets the last list at once, and the sources are released
    // when both have ended.
    this.widgetsObservable = combineLatest([theme.current, this.chosenWidgets()]).pipe(
      lifecycle.waitForDevicesLoadingOperator(),
      map(([theme, widgets]) => widgets.filter((widget) => theme.widgets[widget?.type])),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    // Must follow the assignment above, since `toSignal` subscribes immediately.
    this.widgets = toSignal(this.widgetsObservable);
    // Beside a side pane all are shown, and stay when it closes, so that the list doesn't jump
    effect(() => {
      if (this.isTabletLandscape() && this.isSidePaneOpen()) this.paginator.set(Infinity);
    });
  }

  ngOnInit(): void {
    // Logs each new list that arrives while the page is shown. A list that arrives while it is
    // hidden isn't logged later.
    this.widgetsObservable
      .pipe(
        filter(() => this.page.shown()),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ length }) => this.analytics.logEvent('widgets_nb', { value: length }));
    // The timer isn't tied to the life of the page, so the splash screen also goes if the user
    // leaves within that second.
    setTimeout(() => this.splashScreen.hide(), SPLASH_DELAY);
  }

  protected doInfiniteScroll(widgets: Widget[]): void {
    // With a step of 10 and 25 widgets, 10 become 20 and then 25. The cap keeps the number from
    // running ahead of the list.
    this.paginator.update((shown) =>
      Math.min(shown + appConfiguration.scrollWidgetStep, widgets.length),
    );
  }

  protected openRooms(): void {
    void this.tablet.pushMaster('navigation');
  }

  protected openWidgetList(): void {
    void this.tablet.pushDetail('favorite-widgets-list');
  }

  /** Opens the notice about the presence simulation, which stays until the user closes it. */
  protected presenceSimulationPopUp(): void {
    // Set before the notice is made visible, so that closing by itself is already off when it
    // appears.
    this.popUpAutocloseAfter5s.set(false);
    this.presence.updatePresenceSimulationState({ visible: true });
  }

  private chosenWidgets(): Observable<Widget[]> {
    // `switchMap` drops the settings of the previous user when another one logs in.
    return this.users.getCurrentUser().pipe(
      switchMap((user) => {
        // Without a user the list is empty rather than undefined, so the page doesn't count as
        // still loading its widgets.
        if (!user) return of([]);
        // Settings without data are skipped, so that they don't pass for an empty dashboard. If
        // there is data but no list for the chosen variant, the dashboard really is empty.
        return combineLatest([
          user.settings.pipe(
            map((settings) => settings?.itemData),
            filter((data) => !!data),
          ),
          this.dashboard.dashboardHomeOrAway,
        ]).pipe(
          map(
            ([data, variant]) =>
              (variant === 'dashboardHome' ? data.widgetsHome : data.widgetsAway) ?? [],
          ),
        );
      }),
    );
  }
}
