/*
 * Saves, reads and deletes a login by the box's serial number, in one of two places, depending on
 * whether a `Keyring` was injected. In the keyring, the login is the account name and the password
 * its secret. Otherwise the credentials go as one text into the secure store, which is reached
 * through `openEntries`. Saving and deleting pass failures on to the caller, while reading turns
 * them into empty credentials.
 */
import { Injectable, signal } from '@angular/core';
import { Keyring } from '../src/platform/keyring';
import { KEYCHAIN, SecureEntries, SecureStore } from '../src/platform/secure-store';
import { Credentials } from './credentials';

/** Stores one login for each box, in the desktop's keyring or the device's secure store. */
@Injectable({ providedIn: 'root' })
export class KeychainsService {
  /** False after opening the secure store has failed. */
  readonly isDeviceSecure = signal(true);
  /**
   * Holds the promise rather than its result, so that calls made during the opening share it.
   */
  private entries?: Promise<SecureEntries>;

  constructor(
    private readonly secureStore: SecureStore,
    private readonly keyring: Keyring | null,
  ) {
    // Opens the store ahead of the first use, so that `isDeviceSecure` can change early.
    // `openEntries` has already recorded a failure, and the empty handler only prevents an
    // unhandled rejection.
    if (!keyring) this.openEntries().catch(() => {});
  }

  async saveCredentials(serialNumber: string, credentials: Credentials): Promise<void> {
    if (this.keyring) {
      // A login with another name would be added beside the old account, and `getCredentials`
      // reads just the first one found.
      await this.deleteCredentials(serialNumber);
      const { login, password } = credentials;
      await this.keyring.set(serialNumber, login ?? '', password ?? '');
    } else {
      await (await this.openEntries()).set(serialNumber, `${credentials}`);
    }
  }

  async deleteCredentials(serialNumber: string): Promise<void> {
    const { keyring } = this;
    if (keyring) {
      const accounts = await keyring.find(serialNumber);
      await Promise.all(accounts.map(({ account }) => keyring.remove(serialNumber, account)));
    } else {
      await (await this.openEntries()).remove(serialNumber);
    }
  }

  /** Empty credentials if none are stored or readable. */
  async getCredentials(serialNumber: string): Promise<Credentials> {
    try {
      if (this.keyring) {
        const [first] = await this.keyring.find(serialNumber);
        return new Credentials(first?.account, first?.password);
      }
      const text = await (await this.openEntries()).get(serialNumber);
      return text ? Credentials.from(text) : new Credentials();
    } catch (error) {
      console.log('Error getting credentials', error);
      return new Credentials();
    }
  }

  private openEntries(): Promise<SecureEntries> {
    this.entries ??= this.secureStore.open(KEYCHAIN).catch((error) => {
      // Otherwise the rejected promise would be kept, and later calls would fail without trying to
      // open the store again.
      this.entries = undefined;
      this.isDeviceSecure.set(false);
      console.log('Device is not secure', error);
      throw error;
    });
    return this.entries;
  }
}
