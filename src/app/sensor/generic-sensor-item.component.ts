import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';

/** The tile of a sensor: the measured value, or an icon for its state. */
@Component({
  selector: 'ss-generic-sensor-item',
  imports: [GenericItemExtendedComponent, TranslatePipe],
  template: `
    <tn-generic-item-extended
      [partOf]="this"
      [valueParameter]="valueParameter()"
      [format]="format()"
      [withUnitValue]="withUnitValue()"
      [icon]="icon()"
      [state]="(icon() === 'icon2' ? textValue2() : textValue1()) | translate"
      [borderColor]="color()"
      [additionalClass]="isAlert() ? 'buttonAlert' : ''"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericSensorItemComponent extends DeviceTile {
  readonly format = input<VALUE_TYPE>();
  readonly withUnitValue = input(false);
  /** Name of the property that reports an alarm, if any. */
  readonly alertParameter = input('');

  /** Texts for the states with the first icon and with the second one, for screen readers. */
  readonly textValue1 = input('');
  readonly textValue2 = input('');

  protected readonly isAlert = computed(() => !!this.information()?.[this.alertParameter()]);

  protected icon(): string {
    if (this.withUnitValue()) return '';
    return this.isAlert() || this.getValue() === false ? 'icon2' : 'icon';
  }
}
