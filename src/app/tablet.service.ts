import { Location } from '@angular/common';
import { Injectable, OnDestroy } from '@angular/core';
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
  Subject,
  combineLatest,
  debounceTime,
  distinctUntilChanged,
  filter,
  fromEvent,
  map,
  merge,
  shareReplay,
  startWith,
  takeUntil,
} from 'rxjs';
import { DeviceInfo, isWallTablet } from '../platform/device-info';
import { KeyboardService } from '../platform/keyboard.service';

/** A screen's parameters in the order of its address; missing ones at the end are left out. */
export type PaneParameters = readonly (string | number | null | undefined)[] | null;

type Pane = typeof PRIMARY_OUTLET | 'detail' | 'settings' | 'actions';

const CLOSED = ['empty'];
const MINIMUM_TABLET_WIDTH = 800;
/** Browsers forget what lies further back. */
const MAXIMUM_STEPS = 40;

/** What the browser's history keeps with an address. */
interface HistoryEntry {
  /** The master pages on the way here; empty texts for those that lay beside or under an open pane. */
  steps?: string[];
}

/** Opens every screen in one of the four panes, and tells which panes are open and how they lie. */
@Injectable({ providedIn: 'root' })
export class TabletService implements OnDestroy {
  readonly detail$ = new BehaviorSubject(false);
  readonly settings$ = new BehaviorSubject(false);
  readonly actions$ = new BehaviorSubject(false);
  readonly pageMaster$ = new BehaviorSubject<string | null>(null);
  readonly pageActions$ = new BehaviorSubject<string | null>(null);
  /** The dimmer's dial is drawn small. */
  smallSize = false;

  readonly screenOrientationAndResizeEventObservable: Observable<Event> = merge(
    fromEvent(window, 'orientationchange'),
    fromEvent(window, 'resize').pipe(debounceTime(500)),
  );

  /** Master and detail lie side by side. Stands still while the keyboard makes the window smaller. */
  readonly isTabletLandscape: Observable<boolean>;

  private readonly componentDestroy$ = new Subject<void>();

  constructor(
    private readonly router: Router,
    private readonly location: Location,
    private readonly deviceInfo: DeviceInfo,
    keyboard: KeyboardService,
  ) {
    router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntil(this.componentDestroy$),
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
      .pipe(takeUntil(this.componentDestroy$))
      .subscribe(() => window.dispatchEvent(new Event('resize'))); // the panes have another size
  }

  ngOnDestroy(): void {
    this.componentDestroy$.next();
    this.componentDestroy$.complete();
  }

  pushMaster(page: string, params?: PaneParameters, extras?: NavigationExtras): Promise<boolean> {
    return this.open(
      { primary: path(page, params), detail: CLOSED, settings: CLOSED, actions: CLOSED },
      extras,
    );
  }

  /** Shows a page that the user has come from as it was left, else a fresh one. */
  async returnToMaster(page: string, params?: PaneParameters): Promise<void> {
    const steps = this.stepsToHere();
    const index = steps.lastIndexOf(path(page, params).join('/'));
    if (index < 0) await this.pushMaster(page, params);
    else this.location.historyGo(index - steps.length);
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
    const isPaneOpen = this.detail$.value || this.settings$.value || this.actions$.value;
    const master = this.segments(this.router.url, PRIMARY_OUTLET).map(({ path }) => path);
    const step = extras?.replaceUrl ? [] : [isPaneOpen ? '' : master.join('/')];
    const steps = [...this.stepsToHere(), ...step];
    const state: HistoryEntry = { ...extras?.state, steps: steps.slice(-MAXIMUM_STEPS) };
    return this.router.navigate([{ outlets }], { ...extras, state });
  }

  private stepsToHere(): string[] {
    return (this.location.getState() as HistoryEntry | null)?.steps ?? [];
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
