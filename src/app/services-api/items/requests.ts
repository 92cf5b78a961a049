import { Observable, defer, firstValueFrom, map } from 'rxjs';
import { OperationBody } from '../../../../codegen/item-client';

/** The arguments of an operation. A list stays one argument. */
export const body = (...values: unknown[]): OperationBody => ({ arguments: values });

/** What is written into a property. */
export const bodyValue = (value: unknown) => ({ value });

/** Who doesn't care for the outcome may ignore it: the error service has told the user of a failure. */
export function ignorable<T>(outcome: Promise<T>): Promise<T> {
  outcome.catch(() => undefined);
  return outcome;
}

/** Sends at once. */
export const send = <T>(request: Observable<T>): Promise<T> => ignorable(firstValueFrom(request));

/** The same for commands: nobody needs the answer, only that it has come. */
export const sendCommand = (request: Observable<unknown>): Promise<void> =>
  send(request.pipe(map(() => undefined)));

/** For commands that may fail before they ask the box, such as on a device that isn't loaded. */
export const attempt = <T>(command: () => Promise<T>): Promise<T> => send(defer(command));
