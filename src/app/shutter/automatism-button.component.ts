import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceView } from '../tavrino/device-views/device-view';

/** Whether a shutter follows sun and weather by itself. */
@Component({
  selector: 'sh-automatism-button',
  imports: [TranslatePipe],
  template: `
    @if (information()?.isAutomatismSupported) {
      <div class="tn-list">
        <button
          type="button"
          class="tn-row"
          role="switch"
          [style.--tn-accent]="color()"
          [attr.aria-checked]="!!information()?.automatismActivationStatus"
          (tap)="setAutomatismActivationStatus()"
        >
          <i class="tn-icon-interface-automatism"></i>
          <span class="tn-row-text">{{ 'SHUTTER_CONTROLS.AUTOMATISM' | translate }}</span>
        </button>
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomatismButtonComponent extends DeviceView {
  protected setAutomatismActivationStatus(): void {
    const isActive = this.information()?.automatismActivationStatus;
    void this.device().setAutomatismActivationStatus(!isActive);
  }
}
