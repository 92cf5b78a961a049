import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The wide button that closes a form or a step. Screens listen for taps on its element, and check by
 * themselves whether the form is complete: `disabled` only shows that it isn't.
 */
@Component({
  selector: 'tn-button',
  template: `<button
    type="button"
    class="tn-btn"
    [class.primary]="!reversed()"
    [attr.aria-disabled]="disabled() || null"
  >
    <ng-content />
  </button>`,
  styleUrl: './button.component.scss',
  host: { '[class.medium]': "size() === 'md'" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ButtonComponent {
  readonly disabled = input<boolean>();
  /** Dark, for the second choice beside a filled button. */
  readonly reversed = input(false);
  readonly size = input<'md' | ''>('');
}
