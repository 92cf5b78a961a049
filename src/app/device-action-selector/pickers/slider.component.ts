import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RangeComponent } from '../../tavrino/controls/range/range.component';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { FormatUnitPipe, FormatValuePipe } from '../../tavrino/format/format-pipes';
import { DeviceActionHeadComponent } from './device-action-head.component';
import { ValuePicker } from './value-picker';

/** As many steps as a finger can tell apart on a range. */
const MOST_STEPS = 100;

/** An option with a number. */
@Component({
  selector: 'das-device-action-selector-slider',
  imports: [
    DeviceActionHeadComponent,
    FormatUnitPipe,
    FormatValuePipe,
    RangeComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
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
        <div class="value">
          @if (isTooFine()) {
            <tn-round-button
              icon="tn-icon-interface-minus"
              size="x-small"
              [label]="'PICKERS.LESS' | translate"
              (action)="nudge(-1)"
            />
          }
          <p class="tn-figure">
            {{ current() | formatValue: format }}
            @if (hasUnit()) {
              <small>{{ current() | formatUnit: format }}</small>
            }
          </p>
          @if (isTooFine()) {
            <tn-round-button
              icon="tn-icon-interface-plus"
              size="x-small"
              [label]="'PICKERS.MORE' | translate"
              (action)="nudge(1)"
            />
          }
        </div>
        <tn-range
          [label]="label()"
          [model]="current()"
          [min]="min()"
          [max]="max()"
          [step]="step()"
          [snaps]="parameters()?.snaps"
          [color]="parameters()?.color"
          (modelChange)="pickIfNew('' + $event)"
        />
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
  protected readonly hasUnit = computed(
    () => !!this.parameters()?.format && this.information()?.ventilationMode !== 'STEP',
  );
  protected readonly step = computed(() => this.parameters()?.step || 1);
  /** Dusk lies within the first pixel of a range that reaches to full sun. */
  protected readonly isTooFine = computed(() => this.max() - this.min() > MOST_STEPS * this.step());

  protected nudge(steps: number): void {
    const wanted = Number(this.current() ?? this.min()) + steps * this.step();
    this.pickIfNew(`${Math.min(this.max(), Math.max(this.min(), +wanted.toFixed(6)))}`);
  }
}
