/*
 * Two sliders edit one colour between them. The values a light reports come in through
 * `hsbValues`, pass through `hsb` and set both sliders. Moving either one derives a complete new
 * colour from `hsb`, stores it there and emits it, so the next move starts from the chosen colour
 * and not from an older report.
 */
import { ChangeDetectionStrategy, Component, input, output, viewChildren } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HsbColor } from '../../../services-api/utils/color-utils';
import { RangeComponent } from '../../controls/range/range.component';
import { ownWhileHeld } from '../own-while-held';

/** Chooses hue and saturation. The brightness stays as it is. */
@Component({
  selector: 'tn-color-picker',
  imports: [RangeComponent, TranslatePipe],
  template: `
    @let pure = hsb().toMaxHue().toRgb().toHex();
    <tn-range
      class="hue"
      [label]="'COLOR.HUE' | translate"
      [max]="359"
      [valueText]="round(hsb().hue) + '°'"
      [model]="hsb().hue"
      [color]="pure"
      (modelChange)="choose(hsb().changeHue($event))"
    />
    <tn-range
      class="saturation"
      [label]="'COLOR.SATURATION' | translate"
      [min]="1"
      [max]="99"
      [model]="hsb().saturation"
      [color]="hsb().toMaxBrightness().toRgb().toHex()"
      [style.--tn-range-bar]="'linear-gradient(to right, #fff, ' + pure + ')'"
      (modelChange)="choose(hsb().changeSaturation($event))"
    />
  `,
  styleUrl: './color-picker.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ColorPickerComponent {
  /** Hue, saturation and brightness, as lights report them. */
  readonly hsbValues = input<number[] | null>();
  readonly hsbColorChange = output<HsbColor>();

  /**
   * Declared before `hsb`, whose initialiser hands this query on: fields are initialised in the
   * order written.
   */
  private readonly sliders = viewChildren(RangeComponent);
  /**
   * Without reported values, nothing is spread and the constructor gets no arguments.
   */
  readonly hsb = ownWhileHeld(() => new HsbColor(...(this.hsbValues() ?? [])), this.sliders);

  protected readonly round = Math.round;

  /**
   * The order matters to listeners: `hsb` already holds the new colour when they are called.
   */
  protected choose(color: HsbColor): void {
    this.hsb.set(color);
    this.hsbColorChange.emit(color);
  }
}
