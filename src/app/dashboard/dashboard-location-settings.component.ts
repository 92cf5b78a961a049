/*
 * Offers a single switch that is stored in the current user's settings. The template unwraps the
 * user and then the user's settings, and shows nothing until both are there; a missing entry
 * counts as off. A tap writes the opposite value through the user, and the switch turns when the
 * settings emit it.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserService } from '../services-api/users/user.service';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';

/** Setting: whether each login selects the dashboard "at home" or "away" automatically. */
@Component({
  selector: 'dls-dashboard-location-settings',
  imports: [AsyncPipe, MasterPageComponent, TranslatePipe],
  template: `
    <tn-master-page [heading]="'DASHBOARD_LOCATION_SETTINGS' | translate">
      @if ((userObservable | async)?.settings | async; as settings) {
        @let isOn = !!settings.itemData?.dashboardAutomaticSwitch;
        <div class="tn-list">
          <button
            type="button"
            class="tn-row"
            role="switch"
            [attr.aria-checked]="isOn"
            (tap)="setDashboardAutomaticSwitch(!isOn)"
          >
            <i class="tn-icon-interface-location"></i>
            <span class="tn-row-text">{{ 'DASHBOARD_SWITCH' | translate }}</span>
          </button>
        </div>
        <p class="tn-hint">
          {{ (isOn ? 'DASHBOARD_SWITCH_ENABLED' : 'DASHBOARD_SWITCH_DISABLED') | translate }}
        </p>
      }
    </tn-master-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardLocationSettingsComponent {
  /**
   * Holds a current `value` besides emitting, which the setter uses to reach the user without a
   * subscription.
   */
  protected readonly userObservable = this.users.getCurrentUser();

  constructor(private readonly users: UserService) {}

  /**
   * Keeps no state of its own, so the switch can't differ from the settings. Without a user
   * nothing is written.
   */
  protected setDashboardAutomaticSwitch(value: boolean): void {
    void this.userObservable.value?.updateData('dashboardAutomaticSwitch', value);
  }
}
