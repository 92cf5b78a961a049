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
  firstValueFrom,
  fromEvent,
  map,
  merge,
  shareReplay,
  startWith,
  takeUntil,
  timer,
} from 'rxjs';
import { DeviceInfo } from '../platform/device-info';
import { KeyboardService } from './tavrino/keyboard.service';

/** A screen's parameters in the order of its address; missing ones at the end are left out. */
export type PaneParameters = readonly (string | number | null | undefined)[] | null;

type Pane = typeof PRIMARY_OUTLET | 'detail' | 'settings' | 'actions';

type Outlets = Partial<Record<Pane, unknown[]>>;

const CLOSED = ['empty'];
const MINIMUM_TABLET_WIDTH = 800;
/** Browsers forget steps that lie further back. */
const MAXIMUM_STEPS = 40;
/** How long the browser may take for a step back, in milliseconds. */
const MOST_PATIENCE = 1000;

/** What the browser's history keeps with an address. */
interface HistoryEntry {
  /** The addresses on the way to this one. */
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

  /** A step back under way: the browser would take back with it what opens meanwhile. */
  private closing?: Promise<boolean>;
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
    return this.close({ detail: CLOSED, settings: CLOSED, actions: CLOSED }, extras);
  }

  popSettings(extras?: NavigationExtras): Promise<boolean> {
    return this.close({ settings: CLOSED, actions: CLOSED }, extras);
  }

  popActions(extras?: NavigationExtras): Promise<boolean> {
    return this.close({ actions: CLOSED }, extras);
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
    const { manufacturer, isMobile, isTablet } = this.deviceInfo;
    const isPhone = manufacturer !== 'VARKO' && isMobile && !isTablet;
    return (
      !isPhone &&
      window.innerWidth >= MINIMUM_TABLET_WIDTH &&
      window.innerWidth > window.innerHeight
    );
  }

  private async open(outlets: Outlets, extras?: NavigationExtras): Promise<boolean> {
    if (this.closing) await this.closing;
    const steps = [...this.stepsToHere(), this.withoutClosedPanes(this.router.url)];
    const state: HistoryEntry = { ...extras?.state, steps: steps.slice(-MAXIMUM_STEPS) };
    return this.router.navigate([{ outlets }], { ...extras, state });
  }

  /** Returns to where the panes were opened: the next Back then leads on, not into them again. */
  private async close(outlets: Outlets, extras?: NavigationExtras): Promise<boolean> {
    if (this.closing) await this.closing;
    const tree = this.router.createUrlTree([{ outlets }], extras);
    const target = this.withoutClosedPanes(this.router.serializeUrl(tree));
    const steps = this.stepsToHere();
    const index = steps.lastIndexOf(target);
    if (index < 0 || target === this.withoutClosedPanes(this.router.url)) {
      return this.router.navigate([{ outlets }], { ...extras, replaceUrl: true });
    }
    const arrival$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(() => true),
      takeUntil(timer(MOST_PATIENCE)),
    );
    this.closing = firstValueFrom(arrival$, { defaultValue: false });
    this.location.historyGo(index - steps.length);
    const hasArrived = await this.closing;
    this.closing = undefined;
    return hasArrived;
  }

  private stepsToHere(): string[] {
    return (this.location.getState() as HistoryEntry | null)?.steps ?? [];
  }

  private withoutClosedPanes(address: string): string {
    const tree = this.router.parseUrl(address);
    for (const pane of ['detail', 'settings', 'actions'] as const) {
      if (!this.pageOf(address, pane)) delete tree.root.children[pane];
    }
    return this.router.serializeUrl(tree);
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
