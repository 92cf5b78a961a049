import { Directive, Input } from '@angular/core';

/** The slim scrollbar of a `.tn-scroll` is the theme's. A page that has no room for it turns it off here. */
@Directive({
  selector: '[shouldDisplayScrollbar]',
  host: { '[class.no-scrollbar]': '!shouldDisplayScrollbar' },
})
export class ScrollbarDirective {
  @Input() shouldDisplayScrollbar = true;
}
