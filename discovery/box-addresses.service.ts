import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { isSameSerialNumber } from './serial-number';
import { Server } from './server';

/**
 * Remembers which box answered at each address. A router may give a box's address to another machine, which must
 * never receive this box's login.
 */
@Injectable({ providedIn: 'root' })
export class BoxAddresses {
  /** Emits an address whenever a box has answered a probe there. */
  readonly answered$ = new Subject<string>();

  /** By address, the serial number of the box that the session's login is for. */
  private readonly expected = new Map<string, string>();
  /** By address, the serial number of the box that answered the latest probe. */
  private readonly answering = new Map<string, string>();
  /** Addresses where the connection to a box was lost, and no box has answered a probe since. */
  private readonly unconfirmed = new Set<string>();

  /** Call it right after the login, when the box has just answered at its address. */
  startSession({ httpEndpoint, serialNumber }: Server): void {
    this.expected.set(httpEndpoint, serialNumber);
    this.answering.delete(httpEndpoint);
    this.unconfirmed.delete(httpEndpoint);
  }

  markUnconfirmed(httpEndpoint: string): void {
    this.unconfirmed.add(httpEndpoint);
  }

  noteAnswer(httpEndpoint: string, serialNumber = ''): void {
    this.answering.set(httpEndpoint, serialNumber.toUpperCase());
    this.unconfirmed.delete(httpEndpoint);
    this.answered$.next(httpEndpoint);
  }

  /** The unconfirmed address that a URL leads to, if any. It needs a probe before a login is sent there. */
  findUnconfirmed(url: string): string | undefined {
    return [...this.unconfirmed].find((endpoint) => url.startsWith(`${endpoint}/`));
  }

  /** Whether the latest probe there was answered by another box than that of the session. */
  isOtherBoxAt(url: string): boolean {
    return [...this.expected].some(
      ([endpoint, serialNumber]) =>
        url.startsWith(`${endpoint}/`) &&
        !isSameSerialNumber(serialNumber, this.answering.get(endpoint) ?? serialNumber),
    );
  }
}
