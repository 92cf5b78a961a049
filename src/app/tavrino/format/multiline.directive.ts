import { Directive, input } from '@angular/core';

/** Cuts a text after so many lines: `<h1 tnMultiline="2">`. */
@Directive({
  selector: '[tnMultiline]',
  host: {
    // The dots stand behind the text, also where it is centred: they get room of their own
    style:
      'display: -webkit-box; -webkit-box-orient: vertical; overflow: hidden; overflow-wrap: anywhere; ' +
      'padding-right: 0.6em; margin-right: -0.6em',
    '[style.-webkit-line-clamp]': 'tnMultiline()',
  },
})
export class MultilineDirective {
  readonly tnMultiline = input.required<string | number>();
}
