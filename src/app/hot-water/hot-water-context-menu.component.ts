/*
 * Offers the mode buttons in a menu titled with the item's name. The buttons read their state
 * through partOf, and the mode they emit goes straight to setHotWaterMode of the device.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DeviceView } from '../tavrino/device-views/device-view';
import { ContextMenuSkeletonComponent } from '../tavrino/frames/context-menu-skeleton/context-menu-skeleton.component';
import { HotWaterButtonsComponent } from './hot-water-buttons.component';

@Component({
  selector: 'hw-hot-water-context-menu',
  imports: [ContextMenuSkeletonComponent, HotWaterButtonsComponent],
  template: `
    @if (information(); as information) {
      <tn-context-menu-skeleton [label]="information.itemName">
        <h2 class="content tn-sheet-title">{{ information.itemName }}</h2>
        <hw-hot-water-buttons
          class="buttons"
          [partOf]="this"
          (modeChange)="device().setHotWaterMode($event)"
        />
      </tn-context-menu-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HotWaterContextMenuComponent extends DeviceView {}
