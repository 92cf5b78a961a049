import { NEVER, Observable } from 'rxjs';

/** A service that a machine in the local network announces. */
export interface FoundService {
  name: string;
  txt: Record<string, string>;
  addresses: string[];
}

export abstract class Zeroconf {
  /** All services of a type such as `_http._tcp.`, first those that are known, then new ones. */
  abstract watch(type: string): Observable<FoundService>;
}

/** Browsers can't search the local network: the user types the address. */
export class NoZeroconf implements Zeroconf {
  watch(): Observable<FoundService> {
    return NEVER;
  }
}
