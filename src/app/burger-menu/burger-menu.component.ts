/*
 * Supplies the side menu's entries and carries out what they do: choose a dashboard variant, open
 * a page in the master pane, log out or disconnect from the box. Whether the menu is open is kept
 * in the shared MenuService, not here. The constructor subscribes to that state and moves the
 * keyboard focus with it, into the panel on opening and back to the earlier element on closing,
 * whoever caused the change.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map, skipWhile } from 'rxjs';
import { IconClass } from '../../../theme/theme';
import { CloseButtonComponent } from '../tavrino/controls/round-button/close-button.component';
import { DashboardService, DashboardVariant } from '../tavrino/services/dashboard.service';
import { FirebaseAnalyticsService } from '../firebase-analytics.service';
import { ServerService } from '../server-service/server.service';
import { ServerManagerService } from '../services-api/connection/server-manager.service';
import { UserService } from '../services-api/users/user.service';
import { TabletService } from '../tablet.service';
import { MenuService } from '../tavrino/services/menu.service';
import { UnreadBadgeComponent } from '../tavrino/frames/menu-button/unread-badge.component';

interface Entry {
  text: string;
  icon: IconClass;
}

const DASHBOARDS: (Entry & { variant: DashboardVariant })[] = [
  {
    variant: 'dashboardHome',
    text: 'DASHBOARD_HOME',
    icon: 'tn-icon-home-status-at-home-white',
  },
  { variant: 'dashboardAway', text: 'DASHBOARD_AWAY', icon: 'tn-icon-home-status-away' },
];

/** The entries of the menu, with the name of their page in the master pane. */
const PAGES: (Entry & { page: string })[] = [
  { page: 'navigation', text: 'NAVIGATION.TITLE', icon: 'tn-icon-interface-rooms' },
  { page: 'my-home-status', text: 'HOME_STATUS', icon: 'tn-icon-sequence-home-status' },
  { page: 'sequence-list', text: 'MY_SEQUENCES', icon: 'tn-icon-sequence-play' },
  { page: 'my-energy', text: 'MY_ENERGY', icon: 'tn-icon-energy-electricity' },
  { page: 'my-cameras', text: 'MY_CAMERAS', icon: 'tn-icon-device-camera' },
  { page: 'my-alarms', text: 'MY_ALARMS', icon: 'tn-icon-interface-alarms' },
  { page: 'notifications', text: 'NOTIFICATIONS', icon: 'tn-icon-notifications-message-open' },
  {
    page: 'dashboard-location-settings',
    text: 'DASHBOARD_LOCATION_SETTINGS',
    icon: 'tn-icon-interface-location',
  },
  { page: 'settings', text: 'SETTINGS.LABEL', icon: 'tn-icon-interface-settings' },
  { page: 'about', text: 'ABOUT', icon: 'tn-icon-interface-information' },
];

/** The side menu. */
@Component({
  selector: 'bm-burger-menu',
  imports: [AsyncPipe, CloseButtonComponent, TranslatePipe, UnreadBadgeComponent],
  templateUrl: './burger-menu.component.html',
  styleUrl: './burger-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BurgerMenuComponent {
  protected readonly dashboards = DASHBOARDS;
  protected readonly pages = PAGES;
  /**
   * This and the next fields read constructor parameter properties, so those must be assigned
   * before field initializers run, as TypeScript does when useDefineForClassFields is off.
   */
  protected readonly dashboardHomeOrAwayObservable = this.dashboard.dashboardHomeOrAway;
  protected readonly userObservable = this.users.getCurrentUser();
  /** The current box; after a logout, the last one. */
  protected readonly currentServer = this.manager.connectionInformation.pipe(
    filter((connection) => !!connection),
    map(({ server }) => server),
  );

  private readonly panel = viewChild.required<ElementRef<HTMLElement>>('panel');
  private readonly scrollContent = viewChild.required<ElementRef<HTMLElement>>('scrollContent');
  private opener: Element | null = null;

  constructor(
    protected readonly menu: MenuService,
    private readonly dashboard: DashboardService,
    private readonly tablet: TabletService,
    private readonly session: ServerService,
    private readonly manager: ServerManagerService,
    private readonly users: UserService,
    private readonly analytics: FirebaseAnalyticsService,
    private readonly injector: Injector,
  ) {
    // The subject emits its current state on subscription. Skipping the leading false keeps
    // leave() from running in the constructor, where reading the required view child would throw.
    // The states false, true, false thus call takeFocus() and then leave().
    menu.isOpen$
      .pipe(
        skipWhile((isOpen) => !isOpen),
        takeUntilDestroyed(),
      )
      .subscribe((isOpen) => (isOpen ? this.takeFocus() : this.leave()));
  }

  protected openDashboard(variant: DashboardVariant): void {
    // The variant is set before the page is pushed, so that the dashboard opens with the right
    // one.
    this.selectDashboard(variant);
    this.open('dashboard');
  }

  protected open(page: string): void {
    this.menu.close();
    void this.tablet.pushMaster(page);
  }

  protected selectDashboard(variant: DashboardVariant): void {
    // Has to be read before choose(), which may change the value; afterwards the new variant would
    // look like the one already shown and no change would be logged.
    const isShown = variant === this.dashboard.dashboardHomeOrAway.value;
    this.dashboard.choose(variant);
    // Choosing dashboardAway while it is shown still calls choose(), but isn't logged as a change.
    if (isShown) return;
    this.analytics.logEvent('dashboard_display_changed', {
      description: `Dashboard changed to ${variant}`,
    });
  }

  protected async logout(): Promise<void> {
    // Closing first means the menu doesn't stay open while the logout is pending, or if it fails.
    this.menu.close();
    await this.session.logout();
  }

  protected async disconnectServer(): Promise<void> {
    this.menu.close();
    await this.session.disconnectServer();
  }

  private takeFocus(): void {
    // Must be remembered now, since the focus is about to move to the panel.
    this.opener = document.activeElement;
    // Waits for the next render, because an element that is still hidden can't take the focus. The
    // injector is passed since this can run outside an injection context.
    afterNextRender(() => this.panel().nativeElement.focus(), { injector: this.injector });
  }

  private leave(): void {
    // Lets the next opening begin at the top of the list.
    this.scrollContent().nativeElement.scrollTop = 0;
    const { opener } = this;
    // Dropped so that the menu doesn't keep an element in memory that may be removed from the page
    // later.
    this.opener = null;
    // The active element can be null or, for example, an SVG element; the focus is then left where
    // it is.
    if (!(opener instanceof HTMLElement)) return;
    afterNextRender(() => opener.focus(), { injector: this.injector });
  }
}
