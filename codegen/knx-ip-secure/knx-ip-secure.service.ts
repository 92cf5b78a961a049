/*
 * Sends three fixed requests without parameters or body, two that change the installer's access
 * and one that queries it.
 */
import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { BoxClient } from '../box-client';

/** Enables and disables the account with which the installer can access the box. */
@Injectable({ providedIn: 'root' })
export class KnxIpSecureService extends BoxClient {
  enableInstallerAccess(): Observable<unknown> {
    return this.request('POST', '/API/knxipsecure/installer/enable');
  }

  disableInstallerAccess(): Observable<unknown> {
    return this.request('POST', '/API/knxipsecure/installer/disable');
  }

  /**
   * As with the other methods, nothing is sent until the caller subscribes, and each further
   * subscription repeats the request.
   */
  installeraccountactivationavailable(): Observable<unknown> {
    return this.request('GET', '/API/knxipsecure/installeraccountactivationavailable');
  }
}

export const APIS = [KnxIpSecureService];
