import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { BoxClient, requireArguments } from '../box-client';
import { ItemAnswer, LEFT_OUT_OF_ITEMS } from '../item-client';

@Injectable({ providedIn: 'root' })
export class ConfigurationAccessService extends BoxClient {
  /** The items that match an LDAP filter, with all their properties. */
  getItems(
    filter: string,
    offset?: number,
    limit?: number,
  ): Observable<{ entries?: ItemAnswer[] }> {
    requireArguments('getItems', { filter });
    return this.request('GET', '/m2m/fim/items', {
      query: { filter, exclude: LEFT_OUT_OF_ITEMS, expand: 'properties', offset, limit },
    });
  }

  isLogged(): Observable<unknown> {
    return this.request('GET', '/m2m/fim/version');
  }
}

/** The box has flags too, which the app doesn't use. */
@Injectable({ providedIn: 'root' })
export class FlagsService extends BoxClient {}
