import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';

/** The app's round icon button. It glows while it is on or selected. */
@Component({
  selector: 'tn-round-button',
  imports: [ProductItemIconLoaderComponent],
  template: `
    @if (clickable()) {
      <button
        type="button"
        [attr.aria-label]="label()"
        [attr.aria-pressed]="unknown() ? 'mixed' : activated()"
      ></button>
    }
    @if (deviceId(); as id) {
      <tn-product-item-icon-loader [deviceId]="id" [iconName]="icon()" iconSizeClass="" />
    } @else {
      <i [class]="icon() + ' icon-size-3-5'"></i>
    }
  `,
  styleUrl: './round-button.component.scss',
  host: {
    class: 'tn-disc',
    '[class]': 'size()',
    '[class.unknown]': 'unknown()',
    '[class.activated]': 'activated()',
    '[style.--tn-fill]': 'color()',
    '[style.--tn-ring]': 'borderColor()',
    '(tap)': 'action.emit($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoundButtonComponent {
  /** Icon classes or, if `device` is set, the state whose icon is shown. */
  readonly icon = input('');
  readonly deviceId = input<string | null>();
  /** What the button does, for screen readers. */
  readonly label = input<string>();
  readonly size = input<string>('');
  readonly color = input<string>();
  readonly activated = input<boolean>();
  /** Whether the state is unknown. */
  readonly unknown = input(false);
  /** Colour of the glow; the theme's main colour by default. */
  readonly borderColor = input<string>();
  /** If false, it is shown as an icon without a function. */
  readonly clickable = input(true);

  readonly action = output<Event>();
}
