import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Device } from '../services-api/devices/device';
import { Group } from '../services-api/groups/group';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';

/** The detail page of a sensor. */
@Component({
  selector: 'tn-generic-sensor-details',
  imports: [AsyncPipe, DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [device]="device()" [group]="group()" [color]="color()" />
    @if (device().information | async; as information) {
      @let isOn = information[valueParameter() ?? ''] !== false;
      @let text = isOn ? textValue1() : textValue2();
      <tn-generic-details-extended
        [device]="device()"
        [group]="group()"
        [color]="color()"
        [valueParameter]="valueParameter() ?? ''"
        [format]="format()"
        [icon]="isOn ? 'icon' : 'icon2'"
        [borderColor]="borderColor()"
        [innerGradientColor]="isOn ? undefined : 'rgba(66, 66, 66, 0.5)'"
        [textValue]="text ? (text | translate) : undefined"
      />
    }
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericSensorDetailsComponent {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  /** The field that holds the value or state. */
  readonly valueParameter = input<string>();
  readonly format = input<VALUE_TYPE>();
  readonly color = input<string>();
  readonly borderColor = input<string>();
  /** What the state is called, and what it is called while it is false. */
  readonly textValue1 = input<string>();
  readonly textValue2 = input<string>();
}
