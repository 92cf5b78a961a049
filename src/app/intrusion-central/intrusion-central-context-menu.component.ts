/*
 * Offers two buttons that each name their target state, rather than one that toggles. The present
 * state of the central is not consulted, so arming is sent just the same from a partly armed one.
 * A tap runs through setArmStatus, which picks the device command and adds the pass code.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectPassCode } from '../alarm/arming';
import { ARMED_AGGREGATE_MODE } from '../services-api/devices/enums';
import { DeviceView } from '../tavrino/device-views/device-view';
import { ContextMenuSkeletonComponent } from '../tavrino/frames/context-menu-skeleton/context-menu-skeleton.component';

/** The menu of a central. Only here a partly armed central can be fully armed. */
@Component({
  selector: 'ic-intrusion-central-context-menu',
  imports: [ContextMenuSkeletonComponent, TranslatePipe],
  template: `
    @if (information(); as information) {
      <tn-context-menu-skeleton [label]="information.itemName">
        <h2 class="content">{{ information.itemName }}</h2>
        <div class="buttons">
          <button type="button" (tap)="setArmStatus('FULLY_DISARMED')">
            <span class="tn-disc"><i class="tn-icon-intrusion-central-off icon-disable"></i></span>
            {{ 'DISARM' | translate }}
          </button>
          <button type="button" (tap)="setArmStatus('FULLY_ARMED')">
            <span class="tn-disc" [style.--tn-ring]="color()">
              <i class="tn-icon-intrusion-central-on"></i>
            </span>
            {{ 'ARM' | translate }}
          </button>
        </div>
      </tn-context-menu-skeleton>
    }
  `,
  styles: `
    h2 {
      margin: 0;
      font-size: var(--tn-text-l);
      text-align: center;
    }

    .buttons {
      display: flex;
      justify-content: center;
    }

    button {
      display: grid;
      justify-items: center;
      gap: var(--tn-space-s);
      width: 14rem;
      font-size: var(--tn-text-name);
    }

    button:active {
      opacity: 0.5;
    }

    .tn-disc {
      width: 8rem;
      height: 8rem;
      border-width: 0.4rem;
      font-size: 3.5rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntrusionCentralContextMenuComponent extends DeviceView {
  /**
   * Called at the moment of the tap, so the command carries the code held then and not the one
   * from when the menu opened.
   */
  private readonly passCode = injectPassCode(this);

  /**
   * Everything except 'FULLY_DISARMED' arms: the device gets no mode, only arm or disarm. A
   * further mode in the template would need a branch of its own here. The promise is dropped with
   * void, so nothing in this menu waits for the outcome.
   */
  protected setArmStatus(armStatus: ARMED_AGGREGATE_MODE): void {
    if (armStatus === 'FULLY_DISARMED') void this.device().disarm(this.passCode());
    else void this.device().arm(this.passCode());
  }
}
