import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceActionHeadComponent } from './device-action-head.component';
import { ValuePicker } from './value-picker';

/** An option without a value. */
@Component({
  selector: 'das-device-action-selector-boolean',
  imports: [DeviceActionHeadComponent],
  template: `
    <das-device-action-head
      [label]="label()"
      [name]="name()"
      [value]="value()"
      [model]="model()?.property"
      (modelChange)="pick()"
    />
  `,
  styleUrl: './picker.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorBooleanComponent extends ValuePicker {}
