/*
 * Draws one value as an icon in a ring, with value and unit below it and the name at the bottom.
 * It keeps no state and works nothing out: texts, icon class, angle and colour come in through
 * inputs, so formatting and translating are up to the parent.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** One measured value on a weather station's page. */
@Component({
  selector: 'tn-generic-sensor-device',
  template: `
    <span class="tn-disc" [style.--tn-ring]="color()">
      <i
        class="icon-size-3"
        [class]="sensorIconSrc()"
        [style.rotate.deg]="rotateIconAngleValue()"
      ></i>
    </span>
    <b>{{ sensorValue() ?? '--' }} {{ sensorUnit() }}</b>
    <small>{{ sensorName() }}</small>
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      text-align: center;
    }

    .tn-disc {
      width: 6rem;
      height: 6rem;
      margin-bottom: var(--tn-space-s);
    }

    b {
      font-size: var(--tn-text-name);
    }

    small {
      color: var(--tn-text-soft);
      font-size: var(--tn-text-s);
      line-height: 1.2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericSensorDeviceComponent {
  readonly sensorName = input('');
  /**
   * Null and undefined appear as `--`. An empty string doesn't, since `??` lets it through.
   */
  readonly sensorValue = input<string | null>();
  readonly sensorUnit = input('');
  readonly sensorIconSrc = input('');
  /**
   * In degrees, clockwise; 0 leaves the icon as it is drawn.
   */
  readonly rotateIconAngleValue = input(0);
  readonly color = input<string>();
}
