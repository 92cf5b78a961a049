import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceService } from '../services-api/devices/device.service';
import { ContextMenuSkeletonModalComponent } from '../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { DeviceContentComponent } from '../tavrino/frames/device-content/device-content.component';
import { GlobalHeatingAreasComponent } from './global-heating-areas.component';

/** The page of a heating control's zones. */
@Component({
  selector: 'ghc-menu',
  imports: [
    ContextMenuSkeletonModalComponent,
    DeviceContentComponent,
    GlobalHeatingAreasComponent,
    TranslatePipe,
  ],
  template: `
    <tn-context-menu-skeleton-modal [title]="'GLOBAL_HEATING_AREA' | translate">
      <tn-device-content [device]="device">
        <ghc-global-heating-areas class="tn-list" [device]="device" [color]="params['color']" />
      </tn-device-content>
    </tn-context-menu-skeleton-modal>
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlobalHeatingContextMenuComponent {
  protected readonly params = inject(ActivatedRoute).snapshot.params;
  protected readonly device = inject(DeviceService).get(this.params['deviceId'])!;
}
