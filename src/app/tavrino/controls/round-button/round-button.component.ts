import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';

/** The circular icon button of the whole app. It is lit while it is on, or the current choice. */
@Component({
  selector: 'tn-round-button',
  imports: [ProductItemIconLoaderComponent],
  template: `
    @if (clickable()) {
      <button type="button" [attr.aria-label]="label()" [attr.aria-pressed]="activated()"></button>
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
  /** Icon classes, or with a device the state of its icon. */
  readonly icon = input('');
  readonly deviceId = input<string | null>();
  /** What the button does, for screen readers. */
  readonly label = input<string>();
  readonly size = input<string>('');
  readonly color = input<string>();
  readonly activated = input<boolean>();
  /** Nobody knows whether it is on. */
  readonly unknown = input(false);
  /** Of its light; the theme's own colour by default. */
  readonly borderColor = input<string>();
  /** False makes it a mere badge. */
  readonly clickable = input(true);

  readonly action = output<Event>();
}
