/** A store of texts that the phone's system encrypts and keeps for this app alone. */
export interface SecureEntries {
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

export abstract class SecureStore {
  /** Fails on devices without such a store, or whose user has set no screen lock. */
  abstract open(name: string): Promise<SecureEntries>;
}

export class NoSecureStore implements SecureStore {
  open(): Promise<SecureEntries> {
    return Promise.reject(new Error('This device has no secure store'));
  }
}
