import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { DimmerItemSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-item-skeleton.component';

/** The tile of a player, with its volume as an arc. */
@Component({
  selector: 'au-audio-item',
  imports: [DimmerItemSkeletonComponent],
  template: `
    <tn-dimmer-skeleton-item
      stateParameter="isOn"
      [partOf]="this"
      [value]="information()?.isOn ? information()?.volume : 0"
      [isActive]="!!information()?.isOn"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AudioItemComponent extends DeviceTile {}
