import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

const TICKS = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10];

/** A half circle that shows a meter's current power or flow. */
@Component({
  selector: 'tn-gauge',
  templateUrl: './gauge.component.html',
  styleUrl: './gauge.component.scss',
  host: { '[style.--color]': 'color()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GaugeComponent {
  readonly max = input<number | null>();
  readonly value = input<number | string | null>();
  readonly type = input<string>();
  readonly color = input<string>();
  /** What is measured, for screen readers. */
  readonly label = input<string>();

  protected readonly shownValue = computed(() => {
    const max = this.max() ?? 0;
    // Such a small maximum is in kW, while the value is in W
    const isInKilo = this.type() === 'electric' && max >= 1 && max <= 10;
    const value = parseFloat(String(this.value())) || 0;
    return Math.min(isInKilo ? value / 1000 : value, max);
  });

  /** The filled part of the half circle, from 0 to 1. */
  protected readonly part = computed(() => Math.max(this.shownValue() / (this.max() || 1), 0));

  protected readonly ticks = computed(() => {
    const part = this.part();
    const reached = 11 * part - (part > 0.5 ? 1 : 0);
    return TICKS.map((tick) => ({ turn: tick / 20, isReached: tick < reached }));
  });
}
