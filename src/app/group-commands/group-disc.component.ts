import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The round icon of a group command. Half a ring means that not all shutters are closed. */
@Component({
  selector: 'gc-group-disc',
  template: '<i [class]="icon()" [class.icon-disable]="isOn() === false && !unknown()"></i>',
  styles: `
    :host {
      flex: none;
      width: var(--disc, 6rem);
      height: var(--disc, 6rem);
      border-width: 0.4rem;
      font-size: calc(var(--disc, 6rem) * 0.46);
    }

    :host(.buttonOn) {
      border-width: 0.2rem;
    }

    :host(.halfBorder) {
      border-top-color: transparent;
      border-left-color: transparent;
      rotate: -45deg;

      i {
        rotate: 45deg;
      }
    }
  `,
  host: {
    class: 'tn-disc',
    '[class.buttonOn]': 'isOn() === true',
    '[class.buttonOff]': 'isOn() === false',
    '[class.halfBorder]': 'halfBorder() && !unknown()',
    '[class.unknown]': 'unknown()',
    '[style.--tn-ring]': 'borderColor()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupDiscComponent {
  readonly icon = input.required<string>();
  readonly borderColor = input<string>();
  /** Whether any light is on. */
  readonly isOn = input<boolean>();
  readonly halfBorder = input(false);
  /** Whether the state is unknown. */
  readonly unknown = input(false);
}
