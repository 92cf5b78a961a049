import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { FormatUnitPipe, FormatValuePipe } from '../../format/format-pipes';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';
import { DevicePage } from '../device-page';

/**
 * The content of most detail pages: a value and one large button. The page that uses it handles the taps.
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

  /** A text below the value. */
  readonly textValue = input<string>();
  readonly colorTextValue = input<string>();

  /** For devices that are on or off: sets icon and colours. The inputs below override it. */
  readonly isOn = input<boolean>();
  /** Whether `icon` is known even if the rest of the device's state isn't. */
  readonly isKnown = input(false);
  /** The state whose icon the theme has for this type of device, or an icon class. */
  readonly icon = input<string>();
  /** "buttonOn" or "buttonOff", for devices with these states. */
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
    const isUnknown = this.isOn() !== undefined && !this.information()?.isStable && !this.isKnown();
    const fillOff = this.innerGradientColorOff() ?? 'var(--tn-off)';
    return {
      icon: isUnknown ? 'tn-icon-interface-help' : (this.icon() ?? byState('iconOn', 'iconOff')),
      buttonClass: this.buttonClass() ?? byState('buttonOn', 'buttonOff'),
      fill: this.innerGradientColor() ?? byState(this.innerGradientColorOn(), fillOff),
      border: this.borderColor() ?? byState(this.borderColorOn(), this.borderColorOff()),
    };
  });

  /**
   * Null if the box doesn't know the value, undefined if there is none to show. `value` is used if the field
   * holds no number.
   */
  protected shownValue(information: DeviceInformation): unknown {
    const value = information[this.valueParameter() ?? ''];
    if (value === null) return null;
    if (!information.isStable) return undefined;
    return /^\s*[+-]?\d/.test(String(value)) ? value : this.value();
  }
}
