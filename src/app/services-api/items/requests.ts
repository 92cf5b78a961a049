import { Observable, defer, firstValueFrom, map } from 'rxjs';
import { OperationBody } from '../../../../codegen/item-client';

/** The body of an operation, with its arguments. */
export const body = (...values: unknown[]): OperationBody => ({ arguments: values });

/** The body of a property write. */
export const bodyValue = (value: unknown) => ({ value });

/** Avoids an error for an unhandled rejection if the caller ignores the promise. The user has seen the error. */
export function ignorable<T>(outcome: Promise<T>): Promise<T> {
  outcome.catch(() => undefined);
  return outcome;
}

/** Sends a request at once and returns its response. */
export const send = <T>(request: Observable<T>): Promise<T> => ignorable(firstValueFrom(request));

/** The same for commands, whose response has no content. */
export const sendCommand = (request: Observable<unknown>): Promise<void> =>
  send(request.pipe(map(() => undefined)));

/** The same for functions that may throw before they send anything, such as for a device that isn't loaded. */
export const attempt = <T>(command: () => Promise<T>): Promise<T> => send(defer(command));
