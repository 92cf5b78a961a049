import { Directive, ElementRef, Injector, afterNextRender } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, pairwise, startWith } from 'rxjs';

/** From bottom to top. */
const PANES = ['detail', 'settings', 'actions'];

/** The name of the page in each pane that is open. */
type Pages = Map<string, string>;

/** For the panes' container: moves the focus into a pane that opens, and back when it closes. */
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
        startWith<Pages>(new Map()),
        pairwise(),
        takeUntilDestroyed(),
      )
      .subscribe(([before, now]) => this.follow(before, now));
  }

  private follow(before: Pages, now: Pages): void {
    const focused = document.activeElement;
    for (const pane of now.keys()) if (!before.has(pane)) this.openers.set(pane, focused);
    const top = [...now.keys()].at(-1) ?? 'master';
    const isNew = now.get(top) !== before.get(top);
    const closed = [...before.keys()].find((pane) => !now.has(pane));
    if (!isNew && !closed) return;

    const opener = isNew ? null : this.openers.get(closed!);
    afterNextRender(
      () => {
        const pane = this.container.nativeElement.querySelector<HTMLElement>(`:scope > .${top}`)!;
        const active = document.activeElement;
        // The page may have focused a field itself, or a dialog may be open
        const isTaken = active !== focused && active !== document.body;
        if (isTaken) return;
        if (opener instanceof HTMLElement) opener.focus({ preventScroll: true });
        if (opener === document.body || document.activeElement !== opener) enter(pane);
      },
      { injector: this.injector },
    );
  }

  private pagesOf(address: string): Pages {
    const { children } = this.router.parseUrl(address).root;
    const pages = PANES.map((pane) => [pane, children[pane]?.segments[0]?.path] as const);
    return new Map(pages.filter(([, page]) => page && page !== 'empty'));
  }
}

/** Focusable only until it loses the focus: otherwise clicks would focus the pane, not the list in it. */
function enter(pane: HTMLElement): void {
  pane.tabIndex = -1;
  pane.style.outline = 'none';
  pane.focus({ preventScroll: true });
  pane.addEventListener('blur', () => pane.removeAttribute('tabindex'), { once: true });
}
