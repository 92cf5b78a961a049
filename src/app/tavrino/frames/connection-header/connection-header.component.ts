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
import { ServerManagerService } from '../../../services-api/connection/server-manager.service';
import {
  CONNECTION_STATUS,
  TavrinoConnectionService,
} from '../../../services-api/connection/tavrino-connection.service';

/** Short interruptions are nobody's business. */
const ERROR_DELAY = 3000;

/** Tells, over every screen, that the box still works on a command or has been lost. */
@Component({
  selector: 'tn-connection-header',
  imports: [AsyncPipe, LoadingDotsComponent, TranslatePipe],
  template: `
    @let isLost = isConnectionError$ | async;
    <span role="status">
      @if (isLost) {
        <span class="message">{{ 'CONNECTION_ERROR' | translate }}</span>
      }
    </span>
    <vk-connection-header [display]="!!isLost || !!(loading$ | async)" />
  `,
  styleUrl: './connection-header.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnectionHeaderComponent {
  protected readonly loading$ = this.connection.pendingRequestsStatus;
  /** Logging in again doesn't end a loss; only an open event channel does, or another session. */
  private readonly isLost$ = this.manager.sessionChanges$.pipe(
    startWith(null),
    switchMap(() =>
      this.connection.connectionStatus.pipe(
        filter((status) => status !== CONNECTION_STATUS.CONNECTING),
        distinctUntilChanged(),
        switchMap((status) =>
          status === CONNECTION_STATUS.CONNECTED ? of(false) : of(true).pipe(delay(ERROR_DELAY)),
        ),
        startWith(false),
      ),
    ),
  );
  /** The status outlives a logout, but then there is nothing to miss. */
  protected readonly isConnectionError$ = combineLatest([
    this.isLost$,
    this.manager.connectionInformation,
  ]).pipe(map(([isLost, connection]) => isLost && !!connection));

  constructor(
    private readonly connection: TavrinoConnectionService,
    private readonly manager: ServerManagerService,
  ) {}
}
