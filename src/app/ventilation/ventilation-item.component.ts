/*
 * Turns the fan's speed into a percentage with speedShare and hands it to the dimmer tile, which
 * also gets the names of the functions for switching. The percentage fills the ring and decides
 * whether the tile is active, while the colour of the outer stroke depends on isOn instead. A tap
 * doesn't lead to the detail page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { DimmerItemSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-item-skeleton.component';
import { speedShare } from './fan-speed';

/** The tile of a fan, with a ring for its speed. A tap switches it on or off. */
@Component({
  selector: 'vn-ventilation-item',
  imports: [DimmerItemSkeletonComponent],
  template: `
    @if (information(); as information) {
      @let percentage = speedShare(information);
      <tn-dimmer-skeleton-item
        stateParameter="isOn"
        functionOn="switchOn"
        functionOff="switchOff"
        [partOf]="this"
        [value]="percentage"
        [isActive]="percentage !== 0"
        [outerStroke]="information.isOn ? borderColorOn() : 'transparent'"
        [goToDetailsOnClick]="false"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VentilationItemComponent extends DeviceTile {
  protected readonly speedShare = speedShare;
}
