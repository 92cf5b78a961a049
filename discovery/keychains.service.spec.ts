/*
 * Checks where logins end up under three shells: a plain browser, a device whose secure store
 * can't be opened, and a desktop with a keyring. `start` hands the shell to `providePlatform` and
 * returns the service built on it. The browser tests also open the databases directly with
 * `idb-keyval`, to see what was really written.
 */
import { TestBed } from '@angular/core/testing';
import { createStore, get, set } from 'idb-keyval';
import { providePlatform } from '../src/platform/provide-platform';
import { Shell } from '../src/platform/shell';
import { Credentials } from './credentials';
import { KeychainsService } from './keychains.service';

/**
 * The accent and the euro sign lie outside ASCII, so a storage step that loses the encoding would
 * fail the comparisons.
 */
const ana = new Credentials('Ana', 'café €');

function start(shell: Shell = {}): KeychainsService {
  TestBed.configureTestingModule({ providers: [providePlatform(shell)] });
  return TestBed.inject(KeychainsService);
}

describe('KeychainsService', () => {
  // The names have to match those that the service's browser storage uses, or the tests would look
  // into a different database.
  const store = createStore('VARKO__.__LIB_KEYCHAIN', 'keyval');

  it('encrypts logins in a browser with a key that scripts cannot read', async () => {
    const keychains = start();
    await keychains.saveCredentials('AB12', ana);

    const { data } = (await get('AB12', store)) as { data: ArrayBuffer };
    // Had the login been stored as plain text, the name would show up in the decoded bytes.
    expect(new TextDecoder().decode(data)).not.toContain('Ana');
    const key = (await get(
      'key',
      createStore('VARKO__.__LIB_KEYCHAIN_KEY', 'keyval'),
    )) as CryptoKey;
    // Web Crypto refuses to export such a key, although the key object itself can be kept in
    // IndexedDB and used from there.
    expect(key.extractable).toBe(false);

    expect(await keychains.getCredentials('AB12')).toEqual(ana);
    await keychains.deleteCredentials('AB12');
    expect(await keychains.getCredentials('AB12')).toEqual(new Credentials());
  });

  it('encrypts an entry that was stored in the clear', async () => {
    // Written past the service, in the text form that `saveCredentials` hands to the secure store.
    // Reading it has to return the login and also replace the string in the database.
    await set('CD34', `${ana}`, store);
    expect(await start().getCredentials('CD34')).toEqual(ana);
    expect(await get('CD34', store)).not.toBeTypeOf('string');
  });

  it('stores nothing on a device without a secure store', async () => {
    const secureStore = { open: () => Promise.reject(new Error('No screen lock')) };
    const keychains = start({ secureStore });
    // Saving has to report the failure, while reading below gives empty credentials.
    await expect(keychains.saveCredentials('AB12', ana)).rejects.toThrow();
    expect(keychains.isDeviceSecure()).toBe(false);
    expect(await keychains.getCredentials('AB12')).toEqual(new Credentials());
  });

  it('keeps one account for each box in the keyring of a desktop', async () => {
    // An earlier account of the same box. Its id differs from `AB12/Ana`, so saving Ana wouldn't
    // overwrite it and has to remove it.
    const accounts = new Map([['AB12/old', 'password']]);
    const keyring = {
      find: async (service: string) =>
        [...accounts]
          .filter(([id]) => id.startsWith(service))
          .map(([id, password]) => ({ account: id.split('/')[1], password })),
      set: async (service: string, account: string, password: string) =>
        void accounts.set(`${service}/${account}`, password),
      remove: async (service: string, account: string) =>
        void accounts.delete(`${service}/${account}`),
    };
    const keychains = start({ keyring });
    await keychains.saveCredentials('AB12', ana);
    expect([...accounts]).toEqual([['AB12/Ana', 'café €']]);
    expect(await keychains.getCredentials('AB12')).toEqual(ana);
  });
});
