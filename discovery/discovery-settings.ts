import { Injectable } from '@angular/core';
import { basicAuthorization } from '../codegen/box-client';
import { isIp } from './address-forms';

/**
 * What differs from one installation to the next. The page that carries the app lays its values into
 * `window.discoverySettings`.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => Object.assign(new DiscoverySettings(), window.discoverySettings),
})
export class DiscoverySettings {
  /** Password of the account under which any box tells who it is. */
  probePassword = '';
  /** Port of the boxes in the local network. */
  serverPort = 80;
  /** The relay reaches a box from outside under its serial number and this domain. */
  relayDomain = 'relay.varko.example';
  relayScheme = 'https';
  /** Server of the terms-of-use documents. */
  termsServer = 'https://documents.varko.example';
  privacyPolicy = 'https://documents.varko.example/privacy';
  /** Lists the open-source licences of the app. */
  sourceLicense = 'https://documents.varko.example/licences';

  get probeAuthorization(): string {
    return basicAuthorization('GUEST', this.probePassword);
  }

  getLocalUrl(address: string): string {
    // The box may stand behind the address of the page, which then tells the scheme too
    if (address.toLowerCase() === location.host) return location.origin;
    const host = isIp(address) && address.includes(':') ? `[${address}]` : address;
    const needsPort = this.serverPort !== 80 && !/[^:]:\d+$/.test(host);
    return `http://${host}${needsPort ? `:${this.serverPort}` : ''}`;
  }

  getDistantUrl(serialNumber: string): string {
    return `${this.relayScheme}://${serialNumber}.${this.relayDomain}`;
  }
}

declare global {
  interface Window {
    discoverySettings?: Partial<DiscoverySettings>;
  }
}
