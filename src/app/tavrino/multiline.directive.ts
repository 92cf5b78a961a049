import { Directive, input } from '@angular/core';

/** Cuts a text after so many lines: `<h1 tnMultiline="2">`. */
@Directive({
  selector: '[tnMultiline]',
  host: {
    style:
      'display: -webkit-box; -webkit-box-orient: vertical; overflow: hidden; overflow-wrap: anywhere',
    '[style.-webkit-line-clamp]': 'tnMultiline()',
  },
})
export class MultilineDirective {
  readonly tnMultiline = input.required<string | number>();
}
