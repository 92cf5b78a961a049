/*
 * One slider chooses a percentage, and its track is painted as a gradient from warm to cold white.
 * The reported percentage reaches the slider through `value`, which keeps the picker's own number
 * while the slider is held. Each move writes `value` first and then emits the same number, so what
 * leaves the component is a percentage and not kelvin.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { colorTemperaturePercentageToRgb } from '../../../services-api/utils/color-utils';
import { RangeComponent } from '../../controls/range/range.component';
import { ownWhileHeld } from '../own-while-held';

/** Chooses a colour temperature within the light's range. */
@Component({
  selector: 'tn-color-white-temperature-picker',
  imports: [RangeComponent, TranslatePipe],
  template: `
    <tn-range
      [label]="'COLOR.WHITE_TEMPERATURE' | translate"
      [model]="value()"
      [color]="color()"
      (modelChange)="value.set($event); whiteTemperatureChange.emit($event)"
    />
  `,
  styles: `
    :host {
      --tn-range-bar: linear-gradient(to right, #ffb01c, #fff 45%, #c2c2ff);
      --tn-range-fill: transparent;

      display: block;
      width: 100%;
      max-width: 48rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ColorWhiteTemperaturePickerComponent {
  /** 0 is the warmest white. */
  readonly wtPercentage = input<number | null>();
  /** The light's range, in kelvin. */
  readonly wtMin = input<number | null>();
  /**
   * Like `wtMin`, this goes into the calculation of `color` and not to the slider, whose scale
   * doesn't depend on the light.
   */
  readonly wtMax = input<number | null>();
  readonly whiteTemperatureChange = output<number>();

  private readonly sliders = viewChildren(RangeComponent);
  /**
   * Writable, because the template stores each move here.
   */
  protected readonly value = ownWhileHeld(this.wtPercentage, this.sliders);
  protected readonly color = computed(() =>
    colorTemperaturePercentageToRgb(this.wtPercentage() ?? 0, this.wtMin(), this.wtMax())
      .toHsb() // so that the colour is the same as on the light's tile
      .toRgb()
      .toHex(),
  );
}
