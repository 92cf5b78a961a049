import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The wide button that submits a form or a step. Screens listen for taps on its element. `disabled` only
 * changes its look, so screens have to check themselves whether the form is complete.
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
  /** The dark variant, for the secondary button beside a filled one. */
  readonly reversed = input(false);
  readonly size = input<'md' | ''>('');
}
