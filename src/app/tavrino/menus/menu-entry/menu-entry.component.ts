import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A row of a menu. Menus listen for taps on its element. */
@Component({
  selector: 'tn-menu-entry',
  template: `
    <button type="button" class="tn-row" [attr.aria-pressed]="pressed()">
      <i [class]="icon()"></i>
      <span class="tn-row-text"><ng-content /></span>
    </button>
  `,
  styles:
    ':host { display: block } i { width: 1em } [aria-pressed=true] i { color: var(--tn-accent) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuEntryComponent {
  readonly icon = input('');
  /** The state, for entries that switch something on and off. */
  readonly pressed = input<boolean>();
}
