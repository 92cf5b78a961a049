import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FormatUnitPipe, FormatValuePipe, SplitDecimalPipe } from '../tavrino/format/format-pipes';

/** A temperature in the user's unit, with the decimal and the unit in a smaller font. */
@Component({
  selector: 'th-temperature',
  imports: [FormatUnitPipe, FormatValuePipe, SplitDecimalPipe],
  template: `
    @let degrees = celsius() | formatValue: 'TEMPERATURE';
    {{ degrees | splitDecimal: 0
    }}<small>{{ degrees | splitDecimal }}{{ celsius() | formatUnit: 'TEMPERATURE' }}</small>
  `,
  styles: ':host { font-weight: 700; white-space: nowrap } small { margin: 0; font-size: 0.62em }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatTemperatureComponent {
  readonly celsius = input<unknown>();
}
