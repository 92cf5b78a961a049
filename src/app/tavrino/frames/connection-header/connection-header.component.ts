import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, delay, map, of, switchMap } from 'rxjs';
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
  private readonly isLost$ = this.connection.connectionStatus.pipe(
    switchMap((status) =>
      status === CONNECTION_STATUS.ERROR || status === CONNECTION_STATUS.CLOSED
        ? of(true).pipe(delay(ERROR_DELAY))
        : of(false),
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
