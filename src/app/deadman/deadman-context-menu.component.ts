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
      <tn-context-menu-skeleton>
        <p class="content">
          <strong>{{ information.itemName }}</strong>{{ 'DEADMAN.HOLD' | translate }}
        </p>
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

    strong {
      display: block;
      color: var(--tn-text);
      font-size: var(--tn-text-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeadmanContextMenuComponent extends DeviceView {}
