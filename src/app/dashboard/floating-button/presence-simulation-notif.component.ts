/*
 * Shows a notice that can be closed by its button or closes after a configured time. Both ways
 * lead to `closeNotificationPopup`, which informs the parent and the shared presence state.
 * Nothing in the template hides the notice itself, so whoever renders it has to remove it.
 */
import {
  ChangeDetectionStrategy,
  Component,
  OnDestroy,
  OnInit,
  input,
  output,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { appConfiguration } from '../../app-configuration';
import { PresenceSimulationService } from '../../services-api/home-statuses/presence-simulation.service';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';

/** The notice that the presence simulation is on, or that no devices are selected for it. */
@Component({
  selector: 'not-presence-simulation',
  imports: [RoundButtonComponent, TranslatePipe],
  template: `
    @let hasDevices = state().hasDevices;
    <div
      class="notificationContainer tn-notice"
      role="status"
      [class]="hasDevices ? '' : 'warning danger'"
    >
      @if (hasDevices) {
        <span class="tn-row-text">
          <strong>{{ 'SERVER.HOME_STATUS.PRESENCE_SIMULATION_ON' | translate }}</strong>
          <small>{{ 'SERVER.HOME_STATUS.PRESENCE_SIMULATION_DESC' | translate }}</small>
        </span>
      } @else {
        <i class="tn-icon-interface-warning"></i>
        <span class="tn-row-text">{{
          'SERVER.HOME_STATUS.PRESENCE_SIMULATION_NO_DEVICE' | translate
        }}</span>
      }
      <tn-round-button
        class="closeButton"
        icon="tn-icon-interface-close"
        size="x-small"
        color="transparent"
        [label]="'CLOSE' | translate"
        (action)="closeNotificationPopup()"
      />
    </div>
  `,
  styles: `
    :host {
      position: absolute;
      inset: auto var(--tn-space) 1.5dvh;
      z-index: 3;
      max-width: 56rem;
      margin-left: auto;
    }
    div {
      --tn-surface: var(--tn-surface-solid);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PresenceSimulationNotifComponent implements OnInit, OnDestroy {
  /**
   * The actual time is `appConfiguration.notificationPopupTimeout`, whatever the name says.
   */
  readonly autocloseAfter5s = input(true);
  readonly close = output<'close'>();

  /**
   * `requireSync` makes `toSignal` throw unless the state emits on subscription. In return, the
   * template can read it without a check for undefined.
   */
  protected readonly state = toSignal(this.presence.presenceSimulationState, { requireSync: true });
  private closePopupTimeout?: ReturnType<typeof setTimeout>;

  constructor(private readonly presence: PresenceSimulationService) {}

  ngOnInit(): void {
    // Read once, so changing the input later neither starts nor stops the timer.
    if (!this.autocloseAfter5s()) return;
    this.closePopupTimeout = setTimeout(
      () => this.closeNotificationPopup(),
      appConfiguration.notificationPopupTimeout,
    );
  }

  ngOnDestroy(): void {
    // A timer left running would emit from a destroyed output, which throws an error. Clearing an
    // undefined timer does nothing.
    clearTimeout(this.closePopupTimeout);
  }

  protected closeNotificationPopup(): void {
    // The parent's handler runs synchronously, before the shared state changes.
    this.close.emit('close');
    this.presence.updatePresenceSimulationState({ visible: false });
  }
}
