/*
 * Offers a button for each known kind of measure that the given list contains, and closes the
 * overlay with the measure that was tapped. The measures come in as an input, and the choice
 * leaves through the overlay's result instead of an output.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OverlayRef } from '../../platform/overlays';
import { Measure } from '../services-api/measures/measure';

/**
 * The order here is the order of the buttons, whatever the order of the measures.
 */
const KINDS = [
  { type: 'TEMPERATURE', icon: 'tn-icon-tado-sensor-temperature', text: 'ROOM_TEMPERATURE' },
  { type: 'HUMIDITY', icon: 'tn-icon-tado-sensor-humidity', text: 'WEATHER_STATION.HUMIDITY' },
];

/** The popover for choosing one of a thermostat's measures, which is its result. */
@Component({
  selector: 'th-thermostat-measures-options',
  imports: [TranslatePipe],
  template: `
    @for (option of options(); track option.type) {
      <button type="button" class="tn-row" (tap)="overlay.close(option.measure)">
        <i [class]="option.icon"></i>{{ option.text | translate }}
      </button>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThermostatMeasuresOptionsComponent {
  readonly measures = input.required<Measure[]>();

  /**
   * Takes the first measure of each kind and drops kinds without one, so a list with only a
   * HUMIDITY measure gives one button.
   */
  protected readonly options = computed(() =>
    KINDS.map((kind) => ({
      ...kind,
      measure: this.measures().find(
        ({ information }) => information.value?.measureType === kind.type,
      ),
    })).filter(({ measure }) => measure),
  );

  constructor(protected readonly overlay: OverlayRef) {}
}
