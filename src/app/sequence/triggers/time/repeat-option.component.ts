/*
 * Draws a switch above projected controls and turns a click into one of two events, depending on
 * the current state. The projected controls stay visible when the switch is off, so the pages have
 * to disable them themselves.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** One kind of repetition: a switch, and below it the controls for the days. */
@Component({
  selector: 'sq-repeat-option',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="tn-row"
      role="switch"
      [attr.aria-checked]="isOn()"
      (click)="isOn() ? switchOff.emit() : switchOn.emit()"
    >
      <span class="tn-row-text">{{ label() | translate }}</span>
    </button>
    <div class="tn-row"><ng-content /></div>
  `,
  styles: ":host { display: block } [aria-checked='false'] { color: var(--tn-text-soft) }",
  host: { class: 'tn-list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepeatOptionComponent {
  /** Translation key. */
  readonly label = input.required<string>();
  /**
   * The parent owns the state: a click changes nothing here until a new value comes in.
   */
  readonly isOn = input.required<boolean>();
  readonly switchOn = output();
  readonly switchOff = output();
}
