export enum TavrinoErrorType {
  ServerError,
}

/** A failed response of the box, or an error detected by the app, with a translation key. */
interface ErrorSource {
  status?: number;
  error?: unknown;
}

/** An error to show to the user. */
export class TavrinoError {
  readonly status?: number;
  /** The box's error code or the HTTP status; for errors detected by the app, a translation key. */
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
