import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { HsbColor } from '../../services-api/utils/color-utils';
import { ColorPickerComponent } from '../../tavrino/pickers/color-picker/color-picker.component';
import { parseList } from '../../utils/parse-list';
import { DeviceActionHeadComponent } from './device-action-head.component';
import { ValuePicker } from './value-picker';

/** An option with a colour: hue, saturation and brightness as a list. */
@Component({
  selector: 'das-device-action-selector-slider-color',
  imports: [DeviceActionHeadComponent, ColorPickerComponent],
  template: `
    <das-device-action-head
      [label]="label()"
      [name]="name()"
      [value]="value()"
      [model]="model()?.property"
      (modelChange)="pick(defaultValue())"
    />
    @if (isChosen()) {
      <div class="control">
        <tn-color-picker [hsbValues]="hsb()" (hsbColorChange)="pickColor($event)" />
      </div>
    }
  `,
  styleUrl: './picker.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorSliderColorComponent extends ValuePicker {
  readonly defaultValue = input('[0, 0, 0]');

  protected readonly hsb = computed(() => (parseList(this.current()) ?? []).map(Number));

  protected pickColor({ hue, saturation, brightness }: HsbColor): void {
    this.pickIfNew(JSON.stringify([hue, saturation, brightness]));
  }
}
