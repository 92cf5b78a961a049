/*
 * Shows a switch for the installer account and sends the wanted state to KnxIpSecureService. The
 * displayed state comes from that service's stream, through the async pipe and into the switch.
 * Until the stream has emitted, the value is null: the switch is disabled and its aria-checked is
 * 'mixed'. After that, a tap sends the opposite of what is shown.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KnxIpSecureService } from '../services-api/box/knx-ip-secure.service';
import { TabletService } from '../tablet.service';
import { GenericSettingsMenuComponent } from '../tavrino/frames/generic-settings-menu/generic-settings-menu.component';

/** The setting that allows the installer to access the box. */
@Component({
  selector: 'us-installer-access',
  imports: [AsyncPipe, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu
      [title]="'SETTINGS.INSTALLER_ACCESS.TITLE' | translate"
      [hideBackArrow]="tablet.isTabletLandscape | async"
    >
      <p class="tn-notice">
        <i class="tn-icon-interface-installer"></i
        >{{ 'SETTINGS.INSTALLER_ACCESS.DESCRIPTION' | translate }}
      </p>
      @let isEnabled = isInstallerAccountEnabled$ | async;
      <div class="tn-list">
        <button
          type="button"
          class="tn-row"
          role="switch"
          [disabled]="isEnabled === null"
          [attr.aria-checked]="isEnabled === null ? 'mixed' : !!isEnabled"
          (tap)="onChangeState(!isEnabled)"
        >
          <span class="tn-row-text">{{ 'SETTINGS.INSTALLER_ACCESS.ACTIVATE' | translate }}</span>
        </button>
      </div>
    </tn-generic-settings-menu>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InstallerAccessComponent {
  protected readonly isInstallerAccountEnabled$ = this.knxIpSecure.isInstallerAccountEnabled();

  constructor(
    protected readonly tablet: TabletService,
    private readonly knxIpSecure: KnxIpSecureService,
  ) {}

  /**
   * Receives the new state, not the current one: with the switch on, the template passes false.
   * Nothing is set locally, so the switch moves when isInstallerAccountEnabled$ emits again.
   */
  protected onChangeState(newState: boolean): void {
    void this.knxIpSecure.changeState(newState);
  }
}
