import {
  ComponentRef,
  Directive,
  EnvironmentInjector,
  ErrorHandler,
  HostAttributeToken,
  Injector,
  OnDestroy,
  OnInit,
  ViewContainerRef,
  afterNextRender,
  inject,
  input,
} from '@angular/core';
import {
  ActivatedRoute,
  ChildrenOutletContexts,
  DetachedRouteHandle,
  PRIMARY_OUTLET,
  RouterOutletContract,
} from '@angular/router';
import { PageState } from './page-state';
import { StackReuseStrategy, pageAddress, clearsStack } from './stack-reuse-strategy';

type Page = ComponentRef<unknown>;
interface CoveredPage {
  address: string;
  handle: DetachedRouteHandle;
  page: Page;
}

const MAXIMUM_COVERED_PAGES = 10;
const MOVE_TIME = 220;

/** The router outlet of a pane. It keeps the pages below the current one, for Back. */
@Directive({ selector: 'app-stack-outlet' })
export class StackOutlet implements RouterOutletContract, OnInit, OnDestroy {
  readonly animated = input(false);

  private readonly name =
    inject(new HostAttributeToken('name'), { optional: true }) ?? PRIMARY_OUTLET;
  private readonly contexts = inject(ChildrenOutletContexts);
  private readonly location = inject(ViewContainerRef);
  private readonly outlets = inject(StackReuseStrategy).outlets;
  private readonly errors = inject(ErrorHandler);
  private covered: CoveredPage[] = [];
  /** Pages to which there is no way back. They are destroyed when the new one is shown. */
  private released: CoveredPage[] = [];
  private active: Page | null = null;
  private leaving: Page | null = null;
  private lastMove = Promise.resolve();
  /** What had the focus when a page was left. */
  private readonly focused = new WeakMap<Page, Element>();

  activatedRoute: ActivatedRoute | null = null;

  get isActivated(): boolean {
    return !!this.active;
  }

  get component(): object | null {
    return this.active?.instance as object | null;
  }

  get activatedRouteData() {
    return this.activatedRoute?.snapshot.data ?? {};
  }

  ngOnInit(): void {
    this.outlets.set(this.name, this);
    this.contexts.onChildOutletCreated(this.name, this);
  }

  ngOnDestroy(): void {
    this.outlets.delete(this.name);
    this.contexts.onChildOutletDestroyed(this.name);
    this.destroy(this.covered.splice(0));
  }

  find(address: string): CoveredPage | undefined {
    return this.covered.findLast((page) => page.address === address);
  }

  keep(address: string, handle: DetachedRouteHandle): void {
    this.covered.push({ address, handle, page: this.leaving! });
    if (this.covered.length > MAXIMUM_COVERED_PAGES) this.destroy(this.covered.splice(0, 1));
  }

  /** Takes a page that is shown again off the stack, with all pages above it. */
  release(address: string): void {
    this.released = this.covered.splice(this.covered.indexOf(this.find(address)!)).slice(1);
  }

  activateWith(route: ActivatedRoute, environmentInjector: EnvironmentInjector): void {
    const injector = Injector.create({
      parent: this.location.injector,
      providers: [
        { provide: ActivatedRoute, useValue: route },
        {
          provide: ChildrenOutletContexts,
          useValue: this.contexts.getOrCreateContext(this.name).children,
        },
        PageState,
      ],
    });
    const page = this.location.createComponent(route.component!, { injector, environmentInjector });
    const isStart = clearsStack(route.snapshot);
    const address = pageAddress(route.snapshot);
    const goes = (old: CoveredPage) => isStart || old.address === address;
    this.released.push(...this.covered.filter(goes));
    this.covered = this.covered.filter((old) => !goes(old));
    this.show(page, route, isStart ? 'back' : 'forward');
  }

  attach(page: Page, route: ActivatedRoute): void {
    this.show(page, route, 'back');
    const focused = this.focused.get(page);
    // Not a field, which would open the on-screen keyboard
    if (focused instanceof HTMLButtonElement) focused.focus({ preventScroll: true });
  }

  deactivate(): void {
    if (this.active) this.destroy([{ page: this.active }]);
    this.active = this.activatedRoute = this.leaving = null;
  }

  detach(): Page {
    const page = (this.leaving = this.active!);
    const focused = document.activeElement!;
    if (element(page).contains(focused)) this.focused.set(page, focused);
    element(page).toggleAttribute('inert', true);
    page.injector.get(PageState).shown.set(false);
    this.active = this.activatedRoute = null;
    queueMicrotask(() => {
      const isGoneFromAddress = !this.active;
      if (!isGoneFromAddress) return;
      this.leaving = null;
      this.destroy(this.covered.splice(0));
    });
    return page;
  }

  private show(page: Page, route: ActivatedRoute, direction: 'forward' | 'back'): void {
    const leaving = this.leaving;
    const released = this.released.splice(0);
    [this.active, this.activatedRoute, this.leaving] = [page, route, null];
    page.injector.get(PageState).shown.set(true);
    page.changeDetectorRef.reattach();
    page.changeDetectorRef.markForCheck();
    element(page).removeAttribute('inert');
    element(page).classList.add('pane-page');
    element(page).classList.remove('pane-page-covered');
    this.lastMove = this.lastMove.then(async () => {
      if (page === this.active && leaving && this.animated()) {
        await move(element(page), element(leaving), direction);
      }
      this.destroy(released);
      this.hideCovered();
    });
  }

  private hideCovered(): void {
    for (const { page } of this.covered) {
      if (element(page).classList.contains('pane-page-covered')) continue;
      element(page).classList.add('pane-page-covered');
      // Detached one render later, so that the page's effects still run for the change of `shown`
      afterNextRender(() => page !== this.active && page.changeDetectorRef.detach(), {
        injector: page.injector,
      });
    }
  }

  /** A page that fails while it is destroyed must not hold up the others. */
  private destroy(pages: { page: Page }[]): void {
    for (const { page } of pages) {
      try {
        page.destroy();
      } catch (error) {
        this.errors.handleError(error);
      }
    }
  }
}

const element = (page: Page) => page.location.nativeElement as HTMLElement;

/** Slides the new page in over the old one, or back out; without animation for users who prefer reduced motion. */
async function move(entering: HTMLElement, leaving: HTMLElement, direction: 'forward' | 'back') {
  if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
  const [upper, lower] = direction === 'forward' ? [entering, leaving] : [leaving, entering];
  upper.style.zIndex = '1';
  lower.style.zIndex = '0';
  const animation = upper.animate(
    { opacity: [0, 1], transform: ['translateX(4rem)', 'none'] },
    {
      duration: MOVE_TIME,
      easing: 'ease-out',
      direction: direction === 'forward' ? 'normal' : 'reverse',
    },
  );
  // Not the animation's `finished`: it waits for the next frame, which may take seconds on a busy tablet
  await new Promise((resolve) => setTimeout(resolve, MOVE_TIME));
  animation.cancel();
  upper.style.zIndex = lower.style.zIndex = '';
}
