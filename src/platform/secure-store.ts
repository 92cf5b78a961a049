import { UseStore, createStore, del, get, set, update } from 'idb-keyval';

/** Name of the store for logins and tokens. */
export const KEYCHAIN = 'VARKO__.__LIB_KEYCHAIN';

/** Encrypted texts that only this app can read. */
export interface SecureEntries {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

export abstract class SecureStore {
  /** Rejects on devices without a secure store or without a screen lock. */
  abstract open(name: string): Promise<SecureEntries>;
}

/**
 * Encrypts each text with a key that scripts can use but not read. Browsers offer this on secure pages only;
 * on others, nothing is stored.
 */
export class BrowserSecureStore implements SecureStore {
  async open(name: string): Promise<SecureEntries> {
    if (!crypto.subtle) throw new Error('Only secure pages have a secure store');
    return new EncryptedEntries(createStore(name, 'keyval'), await openKey(`${name}_KEY`));
  }
}

interface Encrypted {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

class EncryptedEntries implements SecureEntries {
  constructor(
    private readonly store: UseStore,
    private readonly secret: CryptoKey,
  ) {}

  async get(key: string): Promise<string | null> {
    const entry = await get<Encrypted | string>(key, this.store);
    if (!entry) return null;
    if (typeof entry === 'string') {
      // Earlier versions stored plain texts.
      await this.set(key, entry);
      return entry;
    }
    const { iv, data } = entry;
    const bytes = await crypto.subtle.decrypt({ name: 'AES-GCM', iv }, this.secret, data);
    return new TextDecoder().decode(bytes);
  }

  async set(key: string, value: string): Promise<void> {
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const bytes = new TextEncoder().encode(value);
    const data = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, this.secret, bytes);
    await set(key, { iv, data } satisfies Encrypted, this.store);
  }

  remove(key: string): Promise<void> {
    return del(key, this.store);
  }
}

async function openKey(name: string): Promise<CryptoKey> {
  const store = createStore(name, 'keyval');
  const created = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // Another tab may have stored a key meanwhile: the first one is kept
  let key = created;
  await update<CryptoKey>('key', (stored) => (key = stored ?? created), store);
  return key;
}
