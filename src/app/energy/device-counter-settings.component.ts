/*
 * Shows the current maximum of a meter in one row, which opens the edit page on a tap. The device
 * id, value type, colour and limits come from the route; the limits are not used here, just handed
 * on. The value follows the device's information stream, so a new maximum appears as soon as the
 * stream emits it.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { DeviceService } from '../services-api/devices/device.service';
import { TabletService } from '../tablet.service';
import { FormatUnitPipe, FormatValuePipe } from '../tavrino/format/format-pipes';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';

/** The settings of a meter: only the maximum of its gauge. */
@Component({
  selector: 'tn-device-counter-settings',
  imports: [
    AsyncPipe,
    ContextMenuSkeletonModalComponent,
    FormatUnitPipe,
    FormatValuePipe,
    TranslatePipe,
  ],
  template: `
    <tn-context-menu-skeleton-modal [title]="'SETTINGS.LABEL' | translate">
      @if (device?.information | async; as information) {
        @let value = information.maximumDisplayedFlowValue;
        <div class="tn-list">
          <button type="button" class="tn-row link" (tap)="showModalEdit()">
            <i class="tn-icon-interface-edit"></i>
            <span class="tn-row-text">{{ 'MAXIMUM_POWER' | translate }}</span>
            <span class="tn-row-value" [style.color]="params['color']">
              {{ value | formatValue: params['valueType'] }}
              {{ value | formatUnit: params['valueType'] }}
            </span>
          </button>
        </div>
      }
    </tn-context-menu-skeleton-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceCounterSettingsComponent {
  /**
   * Taken once, when the page is created. Later changes of the route's parameters are not
   * followed.
   */
  protected readonly params = this.route.snapshot.params;
  /**
   * Reads params, so it has to stay below that field. Without a device only the titled frame is
   * shown.
   */
  protected readonly device = this.devices.get(this.params['deviceId']);

  constructor(
    private readonly route: ActivatedRoute,
    private readonly devices: DeviceService,
    private readonly tablet: TabletService,
  ) {}

  protected showModalEdit(): void {
    const { deviceId, valueType, minValue, maxValue } = this.params;
    // The values are passed by position, so their order has to match the parameters of the route,
    // which the edit page reads by name. The colour is left out, as that page doesn't use it.
    void this.tablet.pushSettings('device-counter-edit', [deviceId, valueType, minValue, maxValue]);
  }
}
