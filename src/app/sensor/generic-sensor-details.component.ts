import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { DevicePage } from '../tavrino/device-views/device-page';

/** The detail page of a sensor. */
@Component({
  selector: 'tn-generic-sensor-details',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      @let isOn = information[valueParameter() ?? ''] !== false;
      @let text = isOn ? textValue1() : textValue2();
      <tn-generic-details-extended
        [partOf]="this"
        [valueParameter]="valueParameter()"
        [format]="format()"
        [icon]="isOn ? 'icon' : 'icon2'"
        [borderColor]="borderColor()"
        [innerGradientColor]="isOn ? undefined : 'var(--tn-off)'"
        [textValue]="text ? (text | translate) : undefined"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericSensorDetailsComponent extends DevicePage {
  readonly format = input<VALUE_TYPE>();
  readonly borderColor = input<string>();
  /** What the state is called, and what it is called while it is false. */
  readonly textValue1 = input<string>();
  readonly textValue2 = input<string>();
}
