import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { FormatUnitPipe, FormatValuePipe } from '../../format/format-pipes';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';
import { DevicePage } from '../device-page';

/**
 * What most detail pages show under their header: a value, and the device as one large button. What a
 * tap does is up to the page around it.
 */
@Component({
  selector: 'tn-generic-details-extended',
  imports: [FormatUnitPipe, FormatValuePipe, ProductItemIconLoaderComponent, TranslatePipe],
  templateUrl: './generic-details-extended.component.html',
  styleUrl: './generic-details-extended.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericDetailsExtendedComponent extends DevicePage {
  readonly format = input<string>();

  /** A message under the value. */
  readonly textValue = input<string>();
  readonly colorTextValue = input<string>();

  /** For devices that are on or off: chooses icon and colours. Each of the inputs below wins over it. */
  readonly isOn = input<boolean>();
  /** A state of the device type's icons in the theme, or a whole icon class. */
  readonly icon = input<string>();
  /** "buttonOn" or "buttonOff" for devices that are one or the other. */
  readonly buttonClass = input<string>();
  readonly additionalClass = input('');
  readonly innerGradientColor = input<string>();
  readonly borderColor = input<string>();

  readonly select = output<void>();

  protected readonly look = computed(() => {
    const byState = (on?: string, off?: string) => {
      if (this.isOn() === undefined) return undefined;
      return this.isOn() ? on : off;
    };
    const fillOff = this.innerGradientColorOff() ?? 'var(--tn-off)';
    return {
      icon: this.icon() ?? byState('iconOn', 'iconOff'),
      buttonClass: this.buttonClass() ?? byState('buttonOn', 'buttonOff'),
      fill: this.innerGradientColor() ?? byState(this.innerGradientColorOn(), fillOff),
      border: this.borderColor() ?? byState(this.borderColorOn(), this.borderColorOff()),
    };
  });

  /**
   * Null is a value that the box doesn't know; without a value there is nothing to show.
   * `value` stands in for a field that holds no number.
   */
  protected shownValue(information: DeviceInformation): unknown {
    const value = information[this.valueParameter() ?? ''];
    if (value === null) return null;
    if (!information.isStable) return undefined;
    return /^\s*[+-]?\d/.test(String(value)) ? value : this.value();
  }
}
