/** Calls the native parts of the phone's plugins. */
export abstract class NativeBridge {
  /** `success` may be called any number of times. */
  abstract exec(
    success: (answer: string) => void,
    failure: (error: unknown) => void,
    service: string,
    action: string,
    values: unknown[],
  ): void;
}
