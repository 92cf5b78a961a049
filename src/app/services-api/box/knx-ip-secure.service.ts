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

/** The account through which the home's installer reaches the box. */
@Injectable({ providedIn: 'root' })
export class KnxIpSecureService {
  /** Null as long as the state isn't known, absent when the box has no such account. */
  readonly isInstallerAccountEnabled$ = new BehaviorSubject<boolean | null | undefined>(null);

  /** A switch has failed: only the box knows the state. */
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

  /** Gives at once what is known, and asks the box. */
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

  /** Shows the new state at once. */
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
