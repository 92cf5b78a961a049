import { DestroyRef, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { KeyboardService } from '../../platform/keyboard.service';

const MARGIN = 20;

/** Scrolls the focused field into view when the on-screen keyboard opens. */
@Injectable({ providedIn: 'root' })
export class KeyboardScrollingService {
  constructor(
    private readonly keyboard: KeyboardService,
    private readonly destroyRef: DestroyRef,
  ) {}

  /** When the keyboard opens, the window shrinks, so its bottom edge is the keyboard's top. */
  autoScrollOnInputFocus(): void {
    this.keyboard.onKeyboardShowObservable
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        const field = document.querySelector(':focus');
        const container = field && scrollContainerOf(field);
        if (!container) return;
        const hidden = field.getBoundingClientRect().bottom - window.innerHeight;
        container.scrollTo(0, container.scrollTop + hidden + MARGIN);
      });
  }
}

function scrollContainerOf(field: Element): Element | null {
  const content = field.closest('.scroll-content');
  if (content) return content;
  let ancestor = field.parentElement;
  while (ancestor && ancestor.scrollHeight <= ancestor.clientHeight) {
    ancestor = ancestor.parentElement;
  }
  return ancestor;
}
