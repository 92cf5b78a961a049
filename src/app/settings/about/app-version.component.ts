/*
 * Shows two versions: the app's own, imported as a constant, and that of the connected box. The
 * first is there from the start. The second comes through the connection stream into the async
 * pipe, and its row is left out until a server has arrived.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, map } from 'rxjs';
import { clientVersion } from '../../../../version';
import { ServerManagerService } from '../../services-api/connection/server-manager.service';
import { TabletService } from '../../tablet.service';
import { GenericSettingsMenuComponent } from '../../tavrino/frames/generic-settings-menu/generic-settings-menu.component';

/** The versions of the app and of the box. */
@Component({
  selector: 'am-app-version',
  imports: [AsyncPipe, GenericSettingsMenuComponent, TranslatePipe],
  template: `
    <tn-generic-settings-menu
      [title]="'APP_VERSION' | translate"
      [hideBackArrow]="tablet.isTabletLandscape | async"
    >
      <p class="tn-figure">{{ 'TAVRINO' | translate }}</p>
      <div class="tn-list">
        <div class="tn-row">
          <span class="tn-row-text">{{ 'SOFTWARE' | translate }}</span>
          <span class="tn-row-value">{{ clientVersion }}</span>
        </div>
        @if (currentServer | async; as server) {
          <div class="tn-row">
            <span class="tn-row-text">{{ 'SERVER_VERSION' | translate }}</span>
            <span class="tn-row-value">{{ server.serverVersion }}</span>
          </div>
        }
      </div>
    </tn-generic-settings-menu>
  `,
  styles: '.tn-figure { margin: var(--tn-space-l) 0; text-align: center }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppVersionComponent {
  /**
   * Templates can read class members but not module constants, hence this field.
   */
  protected readonly clientVersion = clientVersion;
  /**
   * Empty connection values are dropped before map, which would otherwise fail when destructuring
   * them. They also don't clear the row: after a connection with server A, an empty value leaves
   * A's version on display.
   */
  protected readonly currentServer = this.manager.connectionInformation.pipe(
    filter((connection) => !!connection),
    map(({ server }) => server),
  );

  constructor(
    protected readonly tablet: TabletService,
    private readonly manager: ServerManagerService,
  ) {}
}
