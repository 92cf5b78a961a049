import { ChangeDetectionStrategy, Component } from '@angular/core';
import dayjs from 'dayjs';
import { FLAGS, GenericDeviceService } from '../../tavrino/values/generic-device.service';
import { ValueInputComponent } from '../../tavrino/values/value-input.component';
import { DeviceActionHeadComponent } from './device-action-head.component';
import { ValuePicker } from './value-picker';

/** An option with a value of the device's type. Invalid texts aren't emitted. */
@Component({
  selector: 'das-device-action-selector-input',
  imports: [DeviceActionHeadComponent, ValueInputComponent],
  template: `
    @if (information()) {
      <das-device-action-head
        [label]="label()"
        [name]="name()"
        [value]="value()"
        [model]="model()?.property"
        (modelChange)="pick(firstValue())"
      />
      @if (isChosen()) {
        <div class="control">
          <tn-value-input
            [valueType]="text('valueType')"
            [regex]="text('regex')"
            [value]="current()"
            (accept)="pickIfNew($event)"
          />
        </div>
      }
    }
  `,
  styleUrl: './picker.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorInputComponent extends ValuePicker {
  constructor(private readonly rules: GenericDeviceService) {
    super();
  }

  protected text(field: 'valueType' | 'regex' | 'valueAsString'): string | undefined {
    return this.information()?.[field] as string | undefined;
  }

  /** A valid initial value, since the choice is stored at once: the device's current value, if any. */
  protected firstValue(): string | undefined {
    const valueType = this.text('valueType');
    const now = this.rules.formatValueByType(dayjs().format(), valueType);
    const usual: Partial<Record<string, string[]>> = {
      BOOLEAN: FLAGS.on,
      NUMBER: ['0'],
      DECIMAL: ['0'],
      DATE: [now],
      TIME: [now],
    };
    return [this.text('valueAsString'), ...(usual[valueType ?? ''] ?? [])].find(
      (value) => value && this.rules.isValidInput(value, this.text('regex'), valueType),
    );
  }
}
