import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceView } from '../tavrino/device-views/device-view';
import { ContextMenuSkeletonComponent } from '../tavrino/frames/context-menu-skeleton/context-menu-skeleton.component';
import { DeadmanButtonsComponent } from './deadman-buttons.component';

/** The sheet with the buttons of a hold-to-run drive. */
@Component({
  selector: 'dm-deadman-context-menu',
  imports: [ContextMenuSkeletonComponent, DeadmanButtonsComponent, TranslatePipe],
  template: `
    @if (information(); as information) {
      <tn-context-menu-skeleton [label]="information.itemName">
        <div class="content">
          <h2 class="tn-sheet-title">{{ information.itemName }}</h2>
          <p>{{ 'DEADMAN.HOLD' | translate }}</p>
        </div>
        <dm-deadman-buttons class="buttons" [partOf]="this" />
      </tn-context-menu-skeleton>
    }
  `,
  styles: `
    p {
      margin: 0;
      color: var(--tn-text-soft);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeadmanContextMenuComponent extends DeviceView {}
