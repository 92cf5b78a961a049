import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { isSameSerialNumber } from './serial-number';
import { Server } from './server';

/** Remembers who was found at each address: a router may hand a box's address to another one. */
@Injectable({ providedIn: 'root' })
export class BoxAddresses {
  /** Each address at which some box has just answered a probe. */
  readonly answered$ = new Subject<string>();

  /** Serial numbers by address: of the box that a login was meant for, and of the one that answered last. */
  private readonly expected = new Map<string, string>();
  private readonly found = new Map<string, string>();
  /** Where a box was lost, and none has answered since: anything may have the address by now. */
  private readonly doubted = new Set<string>();

  /** A session begins with a box that has just answered at its address. */
  expect({ httpEndpoint, serialNumber }: Server): void {
    this.expected.set(httpEndpoint, serialNumber);
    this.found.delete(httpEndpoint);
    this.doubted.delete(httpEndpoint);
  }

  doubt(httpEndpoint: string): void {
    this.doubted.add(httpEndpoint);
  }

  find(httpEndpoint: string, serialNumber = ''): void {
    this.found.set(httpEndpoint, serialNumber.toUpperCase());
    this.doubted.delete(httpEndpoint);
    this.answered$.next(httpEndpoint);
  }

  /** The doubted address that a URL leads to, if any: it needs a probe before a login goes there. */
  doubtedIn(url: string): string | undefined {
    return [...this.doubted].find((endpoint) => url.startsWith(`${endpoint}/`));
  }

  /** Another box than that of the session has answered the latest probe there. */
  isStrangerAt(url: string): boolean {
    return [...this.expected].some(
      ([endpoint, serialNumber]) =>
        url.startsWith(`${endpoint}/`) &&
        !isSameSerialNumber(serialNumber, this.found.get(endpoint) ?? serialNumber),
    );
  }
}
