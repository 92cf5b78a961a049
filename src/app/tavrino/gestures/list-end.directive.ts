import { DestroyRef, Directive, ElementRef, afterNextRender, output } from '@angular/core';

const AHEAD = '400px';

/** For the element below a list: emits when more entries are needed, because the list's end is nearly visible. */
@Directive({ selector: '[tnListEnd]' })
export class ListEndDirective {
  readonly tnListEnd = output<void>();

  constructor(host: ElementRef<HTMLElement>, destroyRef: DestroyRef) {
    afterNextRender(() => {
      const element = host.nativeElement;
      const observer = new IntersectionObserver(
        (changes) => {
          if (!changes.at(-1)!.isIntersecting) return;
          this.tnListEnd.emit();
          // Makes the observer report again, in case the list still doesn't fill the screen
          observer.unobserve(element);
          observer.observe(element);
        },
        { root: element.closest('.tn-scroll'), rootMargin: AHEAD },
      );
      observer.observe(element);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }
}
