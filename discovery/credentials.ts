/** A user's login on a box. */
export class Credentials {
  constructor(
    public login: string | null = null,
    public password: string | null = null,
  ) {}

  /**
   * Reads what toString() writes. Text that isn't JSON throws, while a missing field becomes null,
   * which makes isValid false.
   */
  static from(text: string): Credentials {
    const { login, password } = JSON.parse(text);
    return new Credentials(login ?? null, password ?? null);
  }

  get isValid(): boolean {
    return !!this.login && !!this.password;
  }

  toString(): string {
    return JSON.stringify({ login: this.login, password: this.password });
  }
}
