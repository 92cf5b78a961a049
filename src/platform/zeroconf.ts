import { NEVER, Observable } from 'rxjs';

/** A service announced in the local network. */
export interface FoundService {
  name: string;
  txt: Record<string, string>;
  addresses: string[];
}

export abstract class Zeroconf {
  /** Emits all services of a type such as `_http._tcp.`: the known ones, then new ones. */
  abstract watch(type: string): Observable<FoundService>;
}

/** Browsers can't search the local network, so the user has to type the address. */
export class NoZeroconf implements Zeroconf {
  watch(): Observable<FoundService> {
    return NEVER;
  }
}
