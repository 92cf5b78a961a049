import { ChangeDetectionStrategy, Component, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ThermostatTemperatureComponent } from './thermostat-temperature.component';

/** Step in °C, independent of the unit shown. */
const STEP = 0.5;

/** A setpoint with buttons for minus and plus. */
@Component({
  selector: 'th-setpoint',
  imports: [ThermostatTemperatureComponent, TranslatePipe],
  template: `
    @for (button of buttons; track button) {
      <button
        type="button"
        class="tn-disc"
        data-repeats
        [style.order]="button.by * 2"
        [attr.aria-label]="button.label | translate"
        [disabled]="after(button.by) === undefined"
        (click)="step(button.by)"
      >
        <i class="icon-size-3" [class]="button.icon"></i>
      </button>
    }
    <output>
      <span>{{ label() | translate }}</span>
      <th-temperature class="tn-figure" [celsius]="shown()" />
    </output>
  `,
  styleUrl: './thermostat-setpoint.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatSetpointComponent {
  readonly celsius = input<number | null>();
  readonly label = input.required<string>();
  readonly min = input<number | null>();
  readonly max = input<number | null>();
  readonly disabled = input(false);
  readonly celsiusChange = output<number>();

  /** The value after the taps so far, since they may be faster than updates of the input. */
  protected readonly shown = linkedSignal(() => this.celsius());
  protected readonly buttons = [
    { by: -STEP, icon: 'tn-icon-interface-minus', label: 'THERMOSTATS.COLDER' },
    { by: STEP, icon: 'tn-icon-interface-plus', label: 'THERMOSTATS.WARMER' },
  ];

  /** The value after a step; undefined if it isn't possible. A value outside the limits can still be moved back. */
  protected after(by: number): number | undefined {
    const now = this.shown();
    if (typeof now !== 'number' || this.disabled()) return undefined;
    const next = Number((now + by).toFixed(2));
    return (by < 0 ? next >= (this.min() ?? 5) : next <= (this.max() ?? 35)) ? next : undefined;
  }

  protected step(by: number): void {
    const next = this.after(by);
    if (next === undefined) return;
    this.shown.set(next);
    this.celsiusChange.emit(next);
  }
}
