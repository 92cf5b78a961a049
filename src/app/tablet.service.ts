import { Location } from '@angular/common';
import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  NavigationEnd,
  NavigationExtras,
  PRIMARY_OUTLET,
  Router,
  UrlSegment,
} from '@angular/router';
import {
  BehaviorSubject,
  Observable,
  combineLatest,
  debounceTime,
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  merge,
  shareReplay,
  startWith,
} from 'rxjs';
import { DeviceInfo, isWallTablet } from '../platform/device-info';
import { KeyboardService } from '../platform/keyboard.service';

/** A page's parameters in the order of its address. Missing ones at the end are left out. */
export type PaneParameters = readonly (string | number | null | undefined)[] | null;

/** From bottom to top. */
const PANES = [PRIMARY_OUTLET, 'detail', 'settings', 'actions'] as const;
type Pane = (typeof PANES)[number];

const CLOSED = ['empty'];
const MINIMUM_TABLET_WIDTH = 800;
/** Limit for the stored history. */
const MAXIMUM_STEPS = 40;

/** A page from which another one was opened. */
interface Step {
  address: string;
  /** Number of entries back to it in the browser's history. */
  distance: number;
}

/** The state stored with an entry in the browser's history. */
interface HistoryEntry {
  steps?: Step[];
}

/** Opens and closes pages in the four panes, and publishes which panes are open and how they are arranged. */
@Injectable({ providedIn: 'root' })
export class TabletService {
  readonly detail$ = new BehaviorSubject(false);
  readonly settings$ = new BehaviorSubject(false);
  readonly actions$ = new BehaviorSubject(false);
  readonly pageMaster$ = new BehaviorSubject<string | null>(null);
  readonly pageActions$ = new BehaviorSubject<string | null>(null);
  /** Whether the dimmer's dial is shown in a small size. */
  smallSize = false;

  readonly screenOrientationAndResizeEventObservable: Observable<Event> = merge(
    fromEvent(window, 'orientationchange'),
    fromEvent(window, 'resize').pipe(debounceTime(500)),
  );

  /** Whether master and detail pane are side by side. Doesn't change while the on-screen keyboard is open. */
  readonly isTabletLandscape: Observable<boolean>;

  constructor(
    private readonly router: Router,
    private readonly location: Location,
    private readonly deviceInfo: DeviceInfo,
    keyboard: KeyboardService,
  ) {
    router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe((event) => this.publishPanes(event.url));

    this.isTabletLandscape = combineLatest([
      keyboard.isKeyboardOpenObservable,
      this.screenOrientationAndResizeEventObservable,
    ]).pipe(
      filter(([isKeyboardOpen]) => !isKeyboardOpen),
      startWith(null),
      map(() => this.isTabletLandscapeBehavior()),
      distinctUntilChanged(),
      shareReplay(1),
    );
    this.isTabletLandscape
      .pipe(takeUntilDestroyed())
      .subscribe(() => window.dispatchEvent(new Event('resize'))); // for components that depend on the size of their pane
  }

  pushMaster(page: string, params?: PaneParameters, extras?: NavigationExtras): Promise<boolean> {
    return this.open(
      { primary: path(page, params), detail: CLOSED, settings: CLOSED, actions: CLOSED },
      extras,
    );
  }

  /** Goes back to an earlier page in the history, unchanged, or opens a new one if there is none. */
  async returnToMaster(page: string, params?: PaneParameters): Promise<void> {
    const step = this.stepsToHere().findLast(({ address }) => {
      const [master, ...others] = this.pagesOf(address);
      return master === path(page, params).join('/') && !others.length;
    });
    if (step) this.returnTo(step);
    else await this.pushMaster(page, params);
  }

  /**
   * Called by a page's back button: returns to the page from which this one was opened, and skips all that was
   * opened and closed meanwhile. A page opened by a link is closed.
   */
  back(): void {
    const step = this.stepsToHere().at(-1);
    if (step) this.returnTo(step);
    else void (this.settings$.value ? this.popSettings() : this.popDetail());
  }

  pushDetail(page: string, params?: PaneParameters, extras?: NavigationExtras): Promise<boolean> {
    return this.open({ detail: path(page, params), settings: CLOSED, actions: CLOSED }, extras);
  }

  pushSettings(page: string, params?: PaneParameters, extras?: NavigationExtras): Promise<boolean> {
    return this.open({ settings: path(page, params), actions: CLOSED }, extras);
  }

  pushActions(page: string, params?: PaneParameters, extras?: NavigationExtras): Promise<boolean> {
    return this.open({ actions: path(page, params) }, extras);
  }

  popDetail(extras?: NavigationExtras): Promise<boolean> {
    return this.open({ detail: CLOSED, settings: CLOSED, actions: CLOSED }, extras);
  }

  popSettings(extras?: NavigationExtras): Promise<boolean> {
    return this.open({ settings: CLOSED, actions: CLOSED }, extras);
  }

  popActions(extras?: NavigationExtras): Promise<boolean> {
    return this.open({ actions: CLOSED }, extras);
  }

  /** Whether this pane is hidden by others. */
  isCovered(pane: string): Observable<boolean> {
    return combineLatest(
      [this.detail$, this.settings$, this.actions$, this.isTabletLandscape],
      (hasDetail, hasSettings, hasActions, isSideBySide) =>
        (hasActions && pane !== 'actions') ||
        (hasSettings && pane === 'detail') ||
        ((hasDetail || hasSettings) && pane === PRIMARY_OUTLET && !isSideBySide),
    );
  }

  isServerDetectionPage(): boolean {
    return this.isServerDiscovery('list');
  }

  isLoginPage(): boolean {
    return this.isServerDiscovery('login');
  }

  activeSmallDimmerSize(): void {
    this.smallSize = true;
  }

  hasDetail(address: string): boolean {
    return this.pageOf(address, 'detail') !== null;
  }

  hasSettings(address: string): boolean {
    return this.pageOf(address, 'settings') !== null;
  }

  hasActions(address: string): boolean {
    return this.pageOf(address, 'actions') !== null;
  }

  getPrimaryFromUrl(address: string): string | null {
    return this.pageOf(address, PRIMARY_OUTLET);
  }

  getActionsFromUrl(address: string): string | null {
    return this.pageOf(address, 'actions');
  }

  private publishPanes(address: string): void {
    this.detail$.next(this.hasDetail(address));
    this.settings$.next(this.hasSettings(address));
    this.actions$.next(this.hasActions(address));
    this.pageMaster$.next(this.getPrimaryFromUrl(address));
    this.pageActions$.next(this.getActionsFromUrl(address));
  }

  private isTabletLandscapeBehavior(): boolean {
    const { isMobile, isTablet } = this.deviceInfo;
    const isPhone = !isWallTablet(this.deviceInfo) && isMobile && !isTablet;
    return (
      !isPhone &&
      window.innerWidth >= MINIMUM_TABLET_WIDTH &&
      window.innerWidth > window.innerHeight
    );
  }

  private open(outlets: Partial<Record<Pane, unknown[]>>, extras?: NavigationExtras) {
    const here: Step = { address: this.location.path(), distance: 0 };
    const steps = extras?.replaceUrl
      ? this.stepsToHere()
      : [...this.stepsToHere(), here].map((step) => ({ ...step, distance: step.distance + 1 }));
    const state: HistoryEntry = { ...extras?.state, steps: steps.slice(-MAXIMUM_STEPS) };
    return this.router.navigate([{ outlets }], { ...extras, state });
  }

  /** The steps that led to the current page, without those from which the user has already returned. */
  private stepsToHere(): Step[] {
    const steps = (this.location.getState() as HistoryEntry | null)?.steps ?? [];
    const here = this.pagesOf(this.location.path());
    const detour = steps.findIndex(({ address }) => {
      const there = this.pagesOf(address);
      return here.every((page, pane) => page === there[pane]);
    });
    return detour < 0 ? steps : steps.slice(0, detour);
  }

  private returnTo({ address, distance }: Step): void {
    if (distance <= MAXIMUM_STEPS) this.location.historyGo(-distance);
    else void this.router.navigateByUrl(address);
  }

  /** The path of each pane, up to the topmost open one. */
  private pagesOf(address: string): string[] {
    const pages = PANES.map((pane) =>
      this.pageOf(address, pane)
        ? this.segments(address, pane)
            .map(({ path }) => path)
            .join('/')
        : '',
    );
    return pages.slice(0, pages.findLastIndex(Boolean) + 1);
  }

  private isServerDiscovery(screen: string): boolean {
    const [page, shown] = this.segments(this.router.url, PRIMARY_OUTLET);
    return page?.path === 'server-discovery' && shown?.path === screen;
  }

  private pageOf(address: string, pane: Pane): string | null {
    const page = this.segments(address, pane)[0]?.path;
    return page && page !== 'empty' ? page : null;
  }

  private segments(address: string, pane: Pane): UrlSegment[] {
    return this.router.parseUrl(address).root.children[pane]?.segments ?? [];
  }
}

function path(page: string, params?: PaneParameters): string[] {
  const texts = (params ?? []).map((value) => (value == null ? undefined : String(value)));
  const length = texts.findLastIndex((text) => text !== undefined) + 1;
  return [page, ...texts.slice(0, length).map((text) => text ?? '')];
}
