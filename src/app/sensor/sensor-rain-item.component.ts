import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { GenericItemExtendedComponent } from '../tavrino/device-views/generic/generic-item-extended.component';

/** A rain sensor's tile with its own colours, for use in other views. Not registered for the theme. */
@Component({
  selector: 'ss-sensor-rain-item',
  imports: [GenericItemExtendedComponent],
  template: `
    @let isRaining = !!information()?.['isRaining'];
    <tn-generic-item-extended
      [partOf]="this"
      [icon]="isRaining ? 'tn-icon-sensors-rain' : 'tn-icon-sensors-no-rain'"
      [isActive]="isRaining"
      color="#f56568"
      innerGradientColor="linear-gradient(137deg, #f85471, #f97479)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SensorRainItemComponent extends DeviceTile {}
