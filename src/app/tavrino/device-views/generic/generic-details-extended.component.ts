import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Device } from '../../../services-api/devices/device';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { Group } from '../../../services-api/groups/group';
import { FormatUnitPipe, FormatValuePipe } from '../../format/format-pipes';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';

/**
 * What most detail pages show under their header: a value, and the device as one large button. What a
 * tap does is up to the page around it.
 */
@Component({
  selector: 'tn-generic-details-extended',
  imports: [
    AsyncPipe,
    FormatUnitPipe,
    FormatValuePipe,
    ProductItemIconLoaderComponent,
    TranslatePipe,
  ],
  templateUrl: './generic-details-extended.component.html',
  styleUrl: './generic-details-extended.component.scss',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericDetailsExtendedComponent {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  /** The field that holds the value. */
  readonly valueParameter = input('');
  /** Stands in for a field that holds no number. */
  readonly value = input<unknown>();
  readonly format = input<string>();
  readonly color = input<string>();

  /** A message under the value. */
  readonly textValue = input<string>();
  readonly colorTextValue = input<string>();

  /** A state of the device type's icons in the theme, or a whole icon class. */
  readonly icon = input<string>();
  /** "buttonOn" or "buttonOff" for devices that are one or the other. */
  readonly buttonClass = input<string>();
  readonly innerGradientColor = input<string>();
  readonly borderColor = input<string>();

  readonly select = output<void>();

  /** Null is a value that the box doesn't know; without a value there is nothing to show. */
  protected getValue(information: DeviceInformation): unknown {
    const value = information[this.valueParameter()];
    if (value === null) return null;
    if (!information.isStable) return undefined;
    return /^\s*[+-]?\d/.test(String(value)) ? value : this.value();
  }
}
