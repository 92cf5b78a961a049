/*
 * Stacks the shutter's name, its ring with the open, stop and close buttons, and for blinds a row
 * that tilts the slats. All parts depend on information(), so the menu is empty until there is
 * some. The buttons component gets this view through partOf and handles its commands itself, while
 * the two tilt buttons use the methods below. Those only log and send, and nothing in them closes
 * the menu.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DeviceView } from '../tavrino/device-views/device-view';
import { ContextMenuSkeletonComponent } from '../tavrino/frames/context-menu-skeleton/context-menu-skeleton.component';
import { ShutterButtonsComponent } from './shutter-buttons.component';

/** The menu with a shutter's quick commands. It stays open after a command, so that the shutter can be stopped. */
@Component({
  selector: 'sh-shutter-context-menu',
  imports: [
    ContextMenuSkeletonComponent,
    RoundButtonComponent,
    ShutterButtonsComponent,
    TranslatePipe,
  ],
  template: `
    @if (information(); as information) {
      <tn-context-menu-skeleton [label]="information.itemName">
        <h2 class="content tn-sheet-title">{{ information.itemName }}</h2>
        <sh-shutter-buttons class="content" type="context" [partOf]="this" />
        @if (information.shutterType === 'SHUTTER_BLINDS') {
          <div class="buttons">
            <tn-round-button
              class="gherkinLeftSlat"
              icon="tn-icon-shutter-tilt-up"
              size="small"
              [label]="'SHUTTER_CONTROLS.TILT_UP' | translate"
              (action)="increaseStepsAngle()"
            />
            <span aria-hidden="true">{{ 'SHUTTER_CONTROLS.SLATS' | translate }}</span>
            <tn-round-button
              class="gherkinRightSlat"
              icon="tn-icon-shutter-tilt-down"
              size="small"
              [label]="'SHUTTER_CONTROLS.TILT_DOWN' | translate"
              (action)="decreaseStepsAngle()"
            />
          </div>
        }
      </tn-context-menu-skeleton>
    }
  `,
  styles: `
    h2 {
      margin-top: var(--tn-space-s);
    }

    .buttons {
      display: flex;
      gap: var(--tn-space);
      align-items: center;
      justify-content: center;
      margin-bottom: var(--tn-space-s);
      color: var(--tn-text-soft);
    }

    tn-round-button {
      color: var(--tn-text);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShutterContextMenuComponent extends DeviceView {
  /**
   * Runs on the tilt-up button, so up means stepIncreaseSlatsAngle() in this menu; shutter.spec.ts
   * expects exactly this command. The device gets a relative step, so the menu needs no current
   * angle and works while the angle isn't known.
   */
  protected increaseStepsAngle(): void {
    this.log('increaseStepsAngle');
    void this.device().stepIncreaseSlatsAngle();
  }

  /**
   * Counterpart for the tilt-down button. The call isn't awaited, so several taps can each send a
   * step without waiting for the one before.
   */
  protected decreaseStepsAngle(): void {
    this.log('decreaseStepsAngle');
    void this.device().stepDecreaseSlatsAngle();
  }
}
