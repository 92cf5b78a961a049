import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { BoxClient } from '../box-client';

export interface DateConfiguration {
  /** The box's time zone under its IANA name, such as `Europe/Paris`. */
  systemid?: string;
}

@Injectable({ providedIn: 'root' })
export class TimezoneService extends BoxClient {
  getTimezone(): Observable<DateConfiguration> {
    return this.request('GET', '/v1/system/dateconfiguration');
  }
}

export const APIS = [TimezoneService];
