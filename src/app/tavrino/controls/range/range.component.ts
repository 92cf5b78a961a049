import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';

const numberOrNothing = (value: unknown) => (value == null ? undefined : Number(value));

/** The horizontal slider of the whole app. Only what the user does to it is reported. */
@Component({
  selector: 'tn-range',
  imports: [IonRange],
  template: `
    <ion-range
      [label]="label()"
      [min]="min()!"
      [max]="max()!"
      [step]="step()!"
      [snaps]="!!snaps()"
      [ticks]="false"
      [disabled]="disabled()"
      [value]="shown()!"
      (ionInput)="report(+$event.detail.value)"
      (ionChange)="release.emit(+$event.detail.value)"
    />
  `,
  styleUrl: './range.component.scss',
  host: {
    '[style.--tn-range-color]': 'color()',
    '[style.--tick-distance]': 'tickDistance()',
    // A finger that rests on the knob doesn't ask for what a long press opens around it
    '(press)': '$event.stopPropagation()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RangeComponent {
  readonly model = input<number | undefined, unknown>(undefined, { transform: numberOrNothing });
  readonly min = input<number | undefined, unknown>(undefined, { transform: numberOrNothing });
  readonly max = input<number | undefined, unknown>(undefined, { transform: numberOrNothing });
  readonly step = input<number | undefined, unknown>(undefined, { transform: numberOrNothing });
  /** The knob stands on steps only, which are marked on the bar. */
  readonly snaps = input<boolean>();
  readonly color = input<string>();
  readonly disabled = input(false);
  /** What is set, for screen readers. */
  readonly label = input<string>();

  readonly modelChange = output<number>();
  /** The value at which the user let go. */
  readonly release = output<number>();

  /** The control also reports values that it was given: they are the ones shown already. */
  protected readonly shown = linkedSignal(() => this.model());
  protected readonly tickDistance = computed(() => {
    const range = (this.max() ?? 100) - (this.min() ?? 0);
    return this.snaps() ? `${((this.step() || 1) / range) * 100}%` : null;
  });

  protected report(value: number): void {
    // A value taken away by the program is no move either
    if (isNaN(value) || value === this.shown()) return;
    this.shown.set(value);
    this.modelChange.emit(value);
  }
}
