/*
 * Shows the button only while the device's information reports isAutomatismSupported; otherwise
 * the element stays empty. The icon, the pressed state and the command all derive from
 * automatismActivationStatus, so no state is held here and the button changes when new information
 * arrives.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DeviceView } from '../tavrino/device-views/device-view';

/** The button that switches a shutter's automatic control by sun and weather on and off. */
@Component({
  selector: 'sh-automatism-button',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    @if (information()?.isAutomatismSupported) {
      @let isActive = !!information()?.automatismActivationStatus;
      @let label = 'SHUTTER_CONTROLS.AUTOMATISM' | translate;
      <span aria-hidden="true">{{ label }}</span>
      <tn-round-button
        size="small"
        [icon]="
          isActive ? 'tn-icon-interface-automatism' : 'tn-icon-interface-automatism icon-disable'
        "
        [label]="label"
        [activated]="isActive"
        [borderColor]="color()"
        (action)="setAutomatismActivationStatus()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      justify-content: end;
      gap: var(--tn-space-m);
      color: var(--tn-text-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomatismButtonComponent extends DeviceView {
  /**
   * Sends the opposite of the status last reported. A missing status counts as off, as it does in
   * the template, so the first tap then sends true.
   */
  protected setAutomatismActivationStatus(): void {
    const isActive = this.information()?.automatismActivationStatus;
    // The result isn't awaited, so the button doesn't wait for the command.
    void this.device().setAutomatismActivationStatus(!isActive);
  }
}
