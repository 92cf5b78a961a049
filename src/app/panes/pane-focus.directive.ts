import { Directive, ElementRef, Injector, afterNextRender } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, PRIMARY_OUTLET, Router } from '@angular/router';
import { filter, map, pairwise } from 'rxjs';

/** The outlets of the panes, from bottom to top. */
const PANES = {
  master: PRIMARY_OUTLET,
  detail: 'detail',
  settings: 'settings',
  actions: 'actions',
};

/** The address of the page in each pane that is open. */
type Pages = Map<string, string>;

/**
 * For the panes' container: moves the focus to a page that opens, and back when its pane closes. The first page
 * after the start leaves the focus alone.
 */
@Directive({ selector: '[appPaneFocus]' })
export class PaneFocusDirective {
  private readonly openers = new Map<string, Element | null>();

  constructor(
    private readonly container: ElementRef<HTMLElement>,
    private readonly router: Router,
    private readonly injector: Injector,
  ) {
    router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        map(({ urlAfterRedirects }) => this.pagesOf(urlAfterRedirects)),
        pairwise(),
        takeUntilDestroyed(),
      )
      .subscribe(([before, now]) => this.follow(before, now));
  }

  private follow(before: Pages, now: Pages): void {
    const focused = document.activeElement;
    for (const pane of now.keys()) if (!before.has(pane)) this.openers.set(pane, focused);
    const changed = [...now.keys()].findLast((pane) => now.get(pane) !== before.get(pane));
    const closed = [...before.keys()].find((pane) => !now.has(pane));
    if (!changed && !closed) return;

    const opener = changed ? null : this.openers.get(closed!);
    const top = changed ?? [...now.keys()].at(-1);
    afterNextRender(
      () => {
        const container = this.container.nativeElement;
        const pane = container.querySelector<HTMLElement>(`:scope > .${top}`)!;
        if (isTaken(pane, container)) return;
        if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
        if (opener === document.body || document.activeElement !== opener) enter(pane);
      },
      { injector: this.injector },
    );
  }

  private pagesOf(address: string): Pages {
    const { children } = this.router.parseUrl(address).root;
    const pages = Object.entries(PANES).map(
      ([pane, outlet]) => [pane, children[outlet]?.segments.join('/')] as const,
    );
    return new Map(
      pages.filter((page): page is [string, string] => !!page[1] && page[1] !== 'empty'),
    );
  }
}

/** Whether a field of the page or a dialog has taken the focus itself, or it is still where the user left it. */
function isTaken(pane: HTMLElement, container: HTMLElement): boolean {
  const active = document.activeElement!;
  if (active === document.body || active === pane || active.closest('[inert]')) return false;
  return pane.contains(active) || !container.contains(active);
}

/**
 * Focusable, and named by the page's title, only until it loses the focus: otherwise clicks would focus the pane,
 * not the list in it.
 */
function enter(pane: HTMLElement): void {
  pane.blur(); // otherwise a screen reader wouldn't tell that the page has changed
  const name = () => {
    pane.ariaLabel = pane.querySelector(':scope > :not([inert]) h1')?.textContent.trim() || null;
    if (pane.ariaLabel) awaited.disconnect();
  };
  const awaited = new MutationObserver(name);
  awaited.observe(pane, { childList: true, subtree: true });
  name();
  pane.tabIndex = -1;
  pane.style.outline = 'none';
  pane.focus({ preventScroll: true });
  const leave = () => {
    awaited.disconnect();
    pane.removeAttribute('tabindex');
    pane.removeAttribute('aria-label');
  };
  pane.addEventListener('blur', leave, { once: true });
}
