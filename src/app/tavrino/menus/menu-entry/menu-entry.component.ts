import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A row of a menu. Menus listen for taps on its element. */
@Component({
  selector: 'tn-menu-entry',
  template: `
    <button type="button" [attr.aria-pressed]="pressed()">
      <i [class]="icon() + ' icon-size-2-5'"></i>
      <span><ng-content /></span>
    </button>
  `,
  styleUrl: './menu-entry.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuEntryComponent {
  readonly icon = input('');
  /** For entries that switch something on and off. */
  readonly pressed = input<boolean>();
}
