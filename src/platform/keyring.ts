export interface KeyringAccount {
  account: string;
  password: string;
}

/** Logins stored by the desktop's operating system. */
export abstract class Keyring {
  abstract find(service: string): Promise<KeyringAccount[]>;
  abstract set(service: string, account: string, password: string): Promise<void>;
  abstract remove(service: string, account: string): Promise<void>;
}
