/*
 * Chooses between a notice, the projected content and a loading ring for the device inherited from
 * DeviceView. A missing device is checked first, so the notice wins even if information is still
 * present. While neither answer has arrived, the ring is shown.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import { DeviceService } from '../../../services-api/devices/device.service';
import { DeviceView } from '../../device-views/device-view';
import { LoadingComponent } from '../loading/loading.component';

/** Shows its content only while the device is loaded and exists on the box. */
@Component({
  selector: 'tn-device-content',
  imports: [LoadingComponent, TranslatePipe],
  template: `
    @if (isMissing()) {
      <p class="tn-empty">
        <i class="tn-icon-interface-help"></i>{{ 'DEVICE_NOT_EXISTING' | translate }}
      </p>
    } @else if (information()) {
      <ng-content />
    } @else {
      <tn-loading />
    }
  `,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceContentComponent extends DeviceView {
  private readonly devices = inject(DeviceService);
  /**
   * The computed id lets through only real changes, so a new device object with the same id
   * doesn't start another lookup. For a new id, switchMap drops the previous one. The signal is
   * undefined before the first answer, which counts as not missing.
   */
  protected readonly isMissing = toSignal(
    toObservable(computed(() => this.device().id)).pipe(
      switchMap((id) => this.devices.isMissing(id)),
    ),
  );
}
