import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { DeviceService } from '../services-api/devices/device.service';
import { FormatUnitPipe } from '../tavrino/format/format-pipes';
import { TranslatePipe } from '@ngx-translate/core';
import { ContextMenuSkeletonModalComponent } from '../tavrino/frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { PopInService } from '../tavrino/services/pop-in.service';
import { objectionTo } from './counter-figures';

/** Takes the top of a meter's gauge, and saves it as the user closes the pane. */
@Component({
  selector: 'tn-device-counter-edit',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent, FormatUnitPipe, TranslatePipe],
  template: `
    <tn-context-menu-skeleton-modal (close)="saveMaxValue()">
      @if (device?.information | async; as information) {
        <div class="tn-list">
          <label class="tn-row">
            <span class="tn-row-text">{{ 'MAXIMUM_POWER' | translate }}</span>
            <input
              #field
              class="tn-input"
              type="number"
              [min]="params['minValue']"
              [max]="params['maxValue']"
              [value]="typed() ?? information.maximumDisplayedFlowValue"
              (input)="typed.set(field.value)"
            />
            <span class="tn-row-value">{{ 1 | formatUnit: params['valueType'] }}</span>
          </label>
        </div>
        <p class="tn-hint">{{ 'COUNTER.MAXIMUM_HINT' | translate }}</p>
      }
    </tn-context-menu-skeleton-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceCounterEditComponent {
  protected readonly params = this.route.snapshot.params;
  protected readonly device = this.devices.get(this.params['deviceId']);
  /** Until the user types, the value follows the device. */
  protected readonly typed = signal<string | null>(null);

  constructor(
    private readonly route: ActivatedRoute,
    private readonly devices: DeviceService,
    private readonly popIns: PopInService,
  ) {}

  protected saveMaxValue(): void {
    const information = this.device?.information.value;
    if (!information) return;
    const value = Math.trunc(Number(this.typed() ?? information.maximumDisplayedFlowValue));
    const objection = objectionTo(value, this.params['minValue'], this.params['maxValue']);
    if (objection) {
      this.popIns.isPopInActive.next(false);
      this.popIns.showMessage(objection);
    } else {
      void this.device.setMaximumDisplayedFlowValue(value);
    }
  }
}
