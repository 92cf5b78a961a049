import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FormatValuePipe } from '../tavrino/format/format-pipes';
import { TavodatePipe } from '../tavrino/format/tavodate.pipe';
import { BooleanPipe } from '../tavrino/values/boolean.pipe';
import { Entry, GenericDeviceService } from '../tavrino/values/generic-device.service';

/** The device's value. Dates are shown in the user's format. */
@Component({
  selector: 'gd-current-value',
  imports: [AsyncPipe, BooleanPipe, FormatValuePipe, TavodatePipe],
  template: `
    @if (isDate()) {
      {{ value()! | tavodate: 'YYYY/MM/DD' | async }}
    } @else {
      {{ value() | bool | formatValue: 'NUMBER' }}
    }
  `,
  styles: `
    :host {
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CurrentValueComponent {
  readonly value = input<Entry>();

  protected readonly isDate = computed(
    () => this.rules.typeOfInformationValue(this.value()) === 'date',
  );

  constructor(private readonly rules: GenericDeviceService) {}
}
