import { Directive, input } from '@angular/core';

/** Hides the scroll bar of a `.tn-scroll`, for pages that have no room for it. */
@Directive({
  selector: '[shouldDisplayScrollbar]',
  host: { '[class.no-scrollbar]': '!shouldDisplayScrollbar()' },
})
export class ScrollbarDirective {
  readonly shouldDisplayScrollbar = input(true);
}
