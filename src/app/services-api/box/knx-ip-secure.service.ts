import { Injectable } from '@angular/core';
import {
  BehaviorSubject,
  Observable,
  Subject,
  filter,
  ignoreElements,
  merge,
  startWith,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { KnxIpSecureService as KnxIpSecureClient } from '../../../../codegen/knx-ip-secure/knx-ip-secure.service';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { BoxReader } from '../connection/box-reader';
import { RealTimeEvent, RealTimeService } from '../connection/real-time.service';
import { ServerManagerService } from '../connection/server-manager.service';
import { send } from '../items/requests';

const STATE_ITEM = 'fim:knxipsecurestate:service';
const STATE = 'isInstallerAccountEnabled';

/** The account with which the installer can access the box. The user enables and disables it. */
@Injectable({ providedIn: 'root' })
export class KnxIpSecureService {
  /** Null until the state is known; undefined if the box has no such account. */
  readonly isInstallerAccountEnabled$ = new BehaviorSubject<boolean | null | undefined>(null);

  /** Emits when a change has failed, so that the state is read from the box again. */
  private readonly failed$ = new Subject<void>();
  private readonly reported$: Observable<RealTimeEvent>;

  constructor(
    private readonly items: ConfigurationAccessService,
    private readonly knxIpSecure: KnxIpSecureClient,
    private readonly reader: BoxReader,
    serverManager: ServerManagerService,
    realTime: RealTimeService,
  ) {
    this.reported$ = realTime.connection.pipe(
      filter(({ properties }) => properties.propertyName === STATE),
    );
    this.reported$.subscribe(({ properties }) =>
      this.isInstallerAccountEnabled$.next(properties.propertyValueNew as boolean | undefined),
    );
    serverManager.sessionChanges$.subscribe(() => this.isInstallerAccountEnabled$.next(null));
  }

  /** Emits the known state at once, and requests the current one. */
  isInstallerAccountEnabled(): Observable<boolean | null | undefined> {
    const read$ = this.failed$.pipe(
      startWith(undefined),
      switchMap(() =>
        this.reader.follow(() =>
          this.items.getItems(`(uid=${STATE_ITEM})`).pipe(takeUntil(this.reported$)),
        ),
      ),
      tap(({ entries }) => {
        const properties = entries?.[0]?.properties;
        this.isInstallerAccountEnabled$.next(
          properties && !!properties.entries?.some(({ name, value }) => name === STATE && value),
        );
      }),
      ignoreElements(),
    );
    return merge(this.isInstallerAccountEnabled$, read$);
  }

  /** Publishes the new state before the box has confirmed it. */
  changeState(enable: boolean): Promise<unknown> {
    this.isInstallerAccountEnabled$.next(enable);
    const command = enable
      ? this.knxIpSecure.enableInstallerAccess()
      : this.knxIpSecure.disableInstallerAccess();
    return send(
      command.pipe(
        tap({
          error: () => {
            this.isInstallerAccountEnabled$.next(null);
            this.failed$.next();
          },
        }),
      ),
    );
  }

  isInstallerAccountActivationAvailable(): Observable<unknown> {
    return this.knxIpSecure.installeraccountactivationavailable();
  }
}
