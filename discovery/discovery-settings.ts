import { Injectable } from '@angular/core';
import { basicAuthorization } from '../codegen/box-client';
import { isIp } from './address-forms';

/**
 * Settings that differ between deliveries. The page that loads the app sets its own values in
 * `window.discoverySettings`.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () => Object.assign(new DiscoverySettings(), window.discoverySettings),
})
export class DiscoverySettings {
  /** Password of the account GUEST, with which the app reads a box's manifest before the user has logged in. */
  probePassword = '';
  /** Port of the boxes in the local network. */
  serverPort = 80;
  /** From outside the home, a box is reached through the relay, at `<serial number>.<relayDomain>`. */
  relayDomain = 'relay.varko.example';
  relayScheme = 'https';
  /** Server of the terms-of-use documents. */
  termsServer = 'https://documents.varko.example';
  privacyPolicy = 'https://documents.varko.example/privacy';
  /** Page with the open-source licences of the app. */
  sourceLicense = 'https://documents.varko.example/licences';

  get probeAuthorization(): string {
    return basicAuthorization('GUEST', this.probePassword);
  }

  getLocalUrl(address: string): string {
    // The web server that serves the app may also forward requests to the box; then the scheme is that of the page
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
