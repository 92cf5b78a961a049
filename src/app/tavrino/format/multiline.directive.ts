import { Directive, input } from '@angular/core';

/**
 * Limits a text to a number of lines: `<h1 tnMultiline="2">`. For plain text only, since Safari would also cut
 * icons and columns.
 */
@Directive({
  selector: '[tnMultiline]',
  host: {
    // Padding for the ellipsis, which browsers draw after the last line even if it is centred
    style:
      'display: -webkit-box; -webkit-box-orient: vertical; overflow: hidden; overflow-wrap: anywhere; ' +
      'padding-right: 0.6em; margin-right: -0.6em',
    '[style.-webkit-line-clamp]': 'tnMultiline()',
  },
})
export class MultilineDirective {
  readonly tnMultiline = input.required<string | number>();
}
