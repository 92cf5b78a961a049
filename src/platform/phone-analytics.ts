/**
 * Declares what the app can ask of the phone's analytics library, with a version that does
 * nothing, so that callers need no check where the shell has none.
 */
export type EventParameters = Record<string, string | number | boolean | null | undefined>;

/** The analytics library in the phone's container. */
export abstract class PhoneAnalytics {
  abstract logEvent(name: string, parameters: EventParameters): void;
  abstract setCurrentScreen(name: string): void;
  abstract setCollection(isEnabled: boolean): void;
  abstract eraseData(): void;
}

export class NoPhoneAnalytics implements PhoneAnalytics {
  logEvent(): void {}
  setCurrentScreen(): void {}
  setCollection(): void {}
  eraseData(): void {}
}
