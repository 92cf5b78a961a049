import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

const CHOSEN = '[aria-checked="true"], [aria-pressed="true"]';

/**
 * Scrolls a long list to the selected row when it is opened, but not after the user has started to scroll or tap.
 * When the user selects another row, it shows the controls that open below that.
 */
@Directive({ selector: '[tnShowChoice]' })
export class ShowChoiceDirective {
  private readonly list: HTMLElement = inject(ElementRef).nativeElement;

  constructor() {
    const stop = new AbortController();
    const changes = new MutationObserver(() => {
      const chosen = this.list.querySelector(CHOSEN);
      if (!chosen) return;
      stop.abort();
      this.scrollTo(chosen);
    });
    changes.observe(this.list, {
      subtree: true,
      childList: true,
      attributeFilter: ['aria-checked', 'aria-pressed'],
    });
    stop.signal.addEventListener('abort', () => changes.disconnect());
    for (const event of ['pointerdown', 'wheel', 'keydown']) {
      this.list.addEventListener(event, () => stop.abort(), { signal: stop.signal, passive: true });
    }
    const choices = new MutationObserver(() => this.showControls());
    this.list.addEventListener(
      'click',
      () => choices.observe(this.list, { subtree: true, attributeFilter: ['aria-checked'] }),
      { once: true, capture: true },
    );
    inject(DestroyRef).onDestroy(() => {
      stop.abort();
      choices.disconnect();
    });
  }

  private showControls(): void {
    const option = this.list.querySelector(CHOSEN)?.closest('.tn-list > *');
    const page = option?.closest('.tn-scroll');
    if (!option || !page) return;
    const [there, view] = [option.getBoundingClientRect(), page.getBoundingClientRect()];
    const hidden = Math.min(there.bottom - view.bottom, there.top - view.top);
    if (hidden > 0) page.scrollBy({ top: hidden, behavior: 'smooth' });
  }

  /** Not `scrollIntoView`, which would also move the pane while its animation is running. */
  private scrollTo(chosen: Element): void {
    const page = chosen.closest('.tn-scroll');
    if (!page) return;
    const [there, view] = [chosen.getBoundingClientRect(), page.getBoundingClientRect()];
    if (there.top < view.top || there.bottom > view.bottom) {
      page.scrollTop += there.top - view.top - (view.height - there.height) / 2;
    }
  }
}
