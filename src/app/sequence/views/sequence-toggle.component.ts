import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A switch that only emits taps. It moves when the parent component changes its input. The content is the label. */
@Component({
  selector: 'sq-sequence-toggle',
  template: `
    <button
      type="button"
      role="switch"
      [attr.aria-checked]="toggle()"
      (tap)="toggleChange.emit(!toggle())"
    >
      <span class="tn-switch" aria-hidden="true" [attr.aria-checked]="toggle()"></span>
      <ng-content />
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: var(--tn-space-m);
      min-height: var(--tn-touch);
      text-align: start;
    }

    button[aria-checked='false'] {
      color: var(--tn-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceToggleComponent {
  readonly toggle = input(false);
  readonly toggleChange = output<boolean>();
}
