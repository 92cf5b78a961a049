/*
 * Puts the totals of a meter into a modal frame, with the device id, the value type and the title
 * all taken from the route. If no device is found for the id, the frame shows only its title.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { DeviceService } from '../services-api/devices/device.service';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { EnergyCounterTotalComponent } from './energy-counter-total.component';

/** The totals of a meter, in the settings pane. */
@Component({
  selector: 'en-energy-counter-total-context-menu',
  imports: [ContextMenuSkeletonModalComponent, EnergyCounterTotalComponent, TranslatePipe],
  template: `
    <tn-context-menu-skeleton-modal [title]="params['title'] | translate">
      @if (device) {
        <en-energy-counter-total [device]="device" [valueType]="params['valueType']" />
      }
    </tn-context-menu-skeleton-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnergyCounterTotalContextMenuComponent {
  /**
   * The title is a translation key that the template translates. The parameters are read once and
   * not followed afterwards.
   */
  protected readonly params = this.route.snapshot.params;
  /**
   * Needs params, so the order of these two fields matters.
   */
  protected readonly device = this.devices.get(this.params['deviceId']);

  constructor(
    private readonly route: ActivatedRoute,
    private readonly devices: DeviceService,
  ) {}
}
