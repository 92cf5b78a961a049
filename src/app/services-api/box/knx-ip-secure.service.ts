import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable, filter, tap } from 'rxjs';
import { KnxIpSecureService as KnxIpSecureClient } from '../../../../codegen/knx-ip-secure/knx-ip-secure.service';
import { ConfigurationAccessService } from '../../../../codegen/tavrino-module/items';
import { RealTimeService } from '../connection/real-time.service';
import { send } from '../items/requests';

const STATE_ITEM = 'fim:knxipsecurestate:service';
const STATE = 'isInstallerAccountEnabled';

/** The account through which the home's installer reaches the box. */
@Injectable({ providedIn: 'root' })
export class KnxIpSecureService {
  /** Absent when the box has no such account. */
  readonly isInstallerAccountEnabled$ = new BehaviorSubject<boolean | undefined>(false);

  constructor(
    private readonly items: ConfigurationAccessService,
    private readonly knxIpSecure: KnxIpSecureClient,
    realTime: RealTimeService,
  ) {
    realTime.connection
      .pipe(filter(({ properties }) => properties.propertyName === STATE))
      .subscribe(({ properties }) =>
        this.isInstallerAccountEnabled$.next(properties.propertyValueNew as boolean | undefined),
      );
  }

  /** Gives at once what is known, and asks the box. */
  isInstallerAccountEnabled(): BehaviorSubject<boolean | undefined> {
    this.items.getItems(`(uid=${STATE_ITEM})`).subscribe({
      next: ({ entries }) => {
        const properties = entries?.[0]?.properties;
        this.isInstallerAccountEnabled$.next(
          properties && !!properties.entries?.some(({ name, value }) => name === STATE && value),
        );
      },
      error: () => undefined, // the error service has told the user
    });
    return this.isInstallerAccountEnabled$;
  }

  /** Shows the new state at once. After a failure only the box knows the true one. */
  changeState(enable: boolean): Promise<unknown> {
    this.isInstallerAccountEnabled$.next(enable);
    const command = enable
      ? this.knxIpSecure.enableInstallerAccess()
      : this.knxIpSecure.disableInstallerAccess();
    return send(command.pipe(tap({ error: () => this.isInstallerAccountEnabled() })));
  }

  isInstallerAccountActivationAvailable(): Observable<unknown> {
    return this.knxIpSecure.installeraccountactivationavailable();
  }
}
