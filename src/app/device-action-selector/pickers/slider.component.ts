import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { RangeComponent } from '../../tavrino/controls/range/range.component';
import { FormatUnitPipe, FormatValuePipe } from '../../tavrino/format/format-pipes';
import { shownSpeed } from '../../ventilation/fan-speed';
import { DeviceActionHeadComponent } from './device-action-head.component';
import { ValuePicker } from './value-picker';

/** An option with a number. */
@Component({
  selector: 'das-device-action-selector-slider',
  imports: [DeviceActionHeadComponent, FormatUnitPipe, FormatValuePipe, RangeComponent],
  template: `
    <das-device-action-head
      [label]="label()"
      [name]="name()"
      [value]="value()"
      [model]="model()?.property"
      (modelChange)="pick('' + min())"
    />
    @if (isChosen()) {
      @let format = parameters()?.format;
      <div class="control">
        <p class="tn-figure">
          {{ shown() | formatValue: format }}
          @if (hasUnit()) {
            <small>{{ shown() | formatUnit: format }}</small>
          }
        </p>
        @if (parameters()?.levels; as levels) {
          <tn-range
            [label]="label()"
            [model]="indexOf(current(), levels)"
            [max]="levels.length - 1"
            [valueText]="current()"
            [color]="parameters()?.color"
            (modelChange)="pickIfNew('' + levels[$event])"
          />
        } @else {
          <tn-range
            [label]="label()"
            [model]="current()"
            [min]="min()"
            [max]="max()"
            [step]="parameters()?.step"
            [valueText]="
              (shown() | formatValue: format) +
              (hasUnit() ? ' ' + (shown() | formatUnit: format) : '')
            "
            [snaps]="parameters()?.snaps"
            [color]="parameters()?.color"
            (modelChange)="pickIfNew('' + $event)"
          />
        }
      </div>
    }
  `,
  styleUrl: './picker.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceActionSelectorSliderComponent extends ValuePicker {
  protected readonly min = computed(() => this.parameters()?.sliderMin || 0);
  protected readonly max = computed(
    () => this.information()?.numberOfSpeed || this.parameters()?.sliderMax || 100,
  );
  protected readonly shown = computed(() =>
    shownSpeed(this.current(), this.parameters()?.format, this.information()),
  );
  /** Index of the highest level that the value reaches. */
  protected readonly indexOf = (value: string | undefined, levels: readonly number[]) =>
    levels.findLastIndex((level) => level <= Number(value));
  protected readonly hasUnit = computed(
    () => !!this.parameters()?.format && this.information()?.ventilationMode !== 'STEP',
  );
}
