/** Calls native code of the phone's plugins. */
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

/** Sends events to the phone's native code. Null outside a phone. */
export abstract class Broadcaster {
  abstract fireNativeEvent(name: string, data: object): Promise<void>;
}
