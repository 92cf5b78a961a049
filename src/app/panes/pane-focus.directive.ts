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

/** How many milliseconds a page or dialog has to take the focus itself. */
const PATIENCE = 300;

/**
 * For the panes' container: moves the focus to a page that opens, and back when its pane closes. The first page
 * after the start leaves the focus alone. If the focused control vanishes, what follows it gets the focus.
 */
@Directive({
  selector: '[appPaneFocus]',
  host: { '(document:focusout)': 'keepPlace($event)' },
})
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

  /** Otherwise screen readers would start again at the top of the window. */
  protected keepPlace({ target, relatedTarget }: FocusEvent): void {
    if (relatedTarget || !(target instanceof HTMLElement)) return;
    const path: { element: Element; next: Element | null }[] = [];
    const page = target.closest('.pane-page');
    for (
      let element: Element = target;
      page && element !== page;
      element = element.parentElement!
    ) {
      path.push({ element, next: element.nextElementSibling });
    }
    setTimeout(() => {
      const isGone = !isShown(target) || target.matches(':disabled');
      if (!isGone || document.activeElement !== document.body) return;
      // A row's successor if the whole row has gone, otherwise what is left around the control
      const gone = Math.max(
        path.findLastIndex(({ element }) => !element.isConnected),
        0,
      );
      const next = gone > 0 ? [path[gone].next] : [];
      const place = [...next, ...path.slice(gone + 1).map(({ element }) => element)].find(canHold);
      if (place) focusOnce(place as HTMLElement);
      else enter(this.paneOf(topOf(this.pagesOf(this.router.url))));
    }, PATIENCE);
  }

  private follow(before: Pages, now: Pages): void {
    const focused = document.activeElement;
    for (const pane of now.keys()) if (!before.has(pane)) this.openers.set(pane, focused);
    const changed = [...now.keys()].findLast((pane) => now.get(pane) !== before.get(pane));
    const closed = [...before.keys()].find((pane) => !now.has(pane));
    if (!changed && !closed) return;

    const opener = changed ? null : this.openers.get(closed!);
    const top = changed ?? topOf(now);
    afterNextRender(
      () => {
        const pane = this.paneOf(top);
        if (isTaken(pane, this.container.nativeElement)) return;
        if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
        if (opener === document.body || document.activeElement !== opener) enter(pane);
      },
      { injector: this.injector },
    );
  }

  private paneOf(name: string): HTMLElement {
    return this.container.nativeElement.querySelector<HTMLElement>(`:scope > .${name}`)!;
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

const topOf = (pages: Pages) => [...pages.keys()].at(-1) ?? 'master';

const isShown = (element: Element) => element.getClientRects().length > 0;

/** Not a control: the user's next Enter isn't meant for it. */
const canHold = (element: Element | null) =>
  element instanceof HTMLElement && element.tabIndex < 0 && isShown(element);

/**
 * Whether a field of the page or a dialog has taken the focus itself, or it is still where the user left it. A text
 * field keeps it in any pane: pages also open by themselves, and the user would type into them.
 */
function isTaken(pane: HTMLElement, container: HTMLElement): boolean {
  const active = document.activeElement!;
  if (active === document.body || active === pane || active.closest('[inert]')) return false;
  const isTyping = active.matches('input, textarea');
  return isTyping || pane.contains(active) || !container.contains(active);
}

/** Names the pane by the page's title until it loses the focus. */
function enter(pane: HTMLElement): void {
  pane.blur(); // otherwise a screen reader wouldn't tell that the page has changed
  const name = () => {
    pane.ariaLabel = pane.querySelector(':scope > :not([inert]) h1')?.textContent.trim() || null;
    if (pane.ariaLabel) awaited.disconnect();
  };
  const awaited = new MutationObserver(name);
  awaited.observe(pane, { childList: true, subtree: true });
  name();
  pane.style.outline = 'none';
  focusOnce(pane);
  const leave = () => {
    awaited.disconnect();
    pane.removeAttribute('aria-label');
  };
  pane.addEventListener('blur', leave, { once: true });
}

/** Makes it focusable only until it loses the focus: otherwise clicks would focus it, not what is in it. */
function focusOnce(element: HTMLElement): void {
  if (!element.hasAttribute('tabindex')) {
    element.tabIndex = -1;
    element.addEventListener('blur', () => element.removeAttribute('tabindex'), { once: true });
  }
  element.focus({ preventScroll: true });
}
