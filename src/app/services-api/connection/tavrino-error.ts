export enum TavrinoErrorType {
  ServerError,
}

/** A failed answer of the box, or an error that the app finds itself and tells by a text's key. */
interface ErrorSource {
  status?: number;
  error?: unknown;
}

/** What the user is told when the box refuses something. */
export class TavrinoError {
  readonly status?: number;
  /** The box's own code, else the status; for the app's own errors the key of the text. */
  readonly code?: number | string;
  readonly description: string;

  constructor(
    { status, error }: ErrorSource,
    readonly type: TavrinoErrorType,
  ) {
    const { code, description } = (error ?? {}) as {
      code?: number | string;
      description?: unknown;
    };
    this.status = status;
    this.code = code ?? status;
    this.description = typeof description === 'string' ? description : '';
  }
}
