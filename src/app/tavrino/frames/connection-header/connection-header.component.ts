import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  combineLatest,
  delay,
  distinctUntilChanged,
  filter,
  map,
  of,
  startWith,
  switchMap,
} from 'rxjs';
import { ConnectionHeaderComponent as LoadingDotsComponent } from '../../../../../discovery/connection-header/connection-header.component';
import { WebViewCookies } from '../../../../platform/web-view-cookies';
import { ServerManagerService } from '../../../services-api/connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../../../services-api/connection/tavrino-connection.service';

/** Interruptions of fewer milliseconds aren't shown. */
const ERROR_DELAY = 3000;

/** The banner above all screens: it shows running commands and a lost connection. */
@Component({
  selector: 'tn-connection-header',
  imports: [AsyncPipe, LoadingDotsComponent, TranslatePipe],
  template: `
    @let problem = problem$ | async;
    <span role="status">
      @if (problem) {
        <span class="message">{{ problem | translate }}</span>
      }
    </span>
    <vk-connection-header [display]="!!problem || !!(loading$ | async)" />
  `,
  styleUrl: './connection-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnectionHeaderComponent {
  protected readonly loading$ = this.connection.pendingRequestsStatus;
  /** Set some seconds after the event socket is lost; null once it is open again or the session changes. */
  private readonly loss$ = this.manager.sessionChanges$.pipe(
    startWith(null),
    switchMap(() => {
      let hasBeenOpen = false;
      return this.connection.connectionStatus.pipe(
        filter((status) => status !== CONNECTION_STATUS.CONNECTING),
        distinctUntilChanged(),
        switchMap((status) => {
          if (status !== CONNECTION_STATUS.CONNECTED) {
            return of({ hasBeenOpen }).pipe(delay(ERROR_DELAY));
          }
          hasBeenOpen = true;
          return of(null);
        }),
        startWith(null),
      );
    }),
  );
  /** Nothing is shown after a logout, although the status still says that the connection is lost. */
  protected readonly problem$ = combineLatest([
    this.loss$,
    this.manager.connectionInformation,
  ]).pipe(
    map(([loss, connection]) => {
      if (!loss || !connection) return null;
      const isRefused = this.cookies.isRefused?.(connection.server.httpEndpoint);
      return isRefused && !loss.hasBeenOpen ? 'CONNECTION_OTHER_SITE' : 'CONNECTION_ERROR';
    }),
  );

  constructor(
    private readonly connection: TavrinoConnectionService,
    private readonly manager: ServerManagerService,
    private readonly cookies: WebViewCookies,
  ) {}
}
