import {
  EMPTY,
  Observable,
  catchError,
  combineLatest,
  debounceTime,
  defer,
  filter,
  map,
  merge,
  scan,
  skip,
  switchMap,
  take,
  takeUntil,
  timer,
  withLatestFrom,
} from 'rxjs';
import { Device } from '../services-api/devices/device';

/** Milliseconds without a message after which the page counts as broken. */
const TIME_BEFORE_TIMEOUT = 15_000;
/** Debounce time in milliseconds, since the page may report an expired session several times. */
const EXPIRY_PAUSE = 3000;
/** If sessions expire this often, new tokens don't help, and the page is closed. */
const EXPIRY_LIMIT = { count: 4, within: 30_000 };

export type Tokens = Awaited<ReturnType<Device['refreshToken']>>;

/** Emits tokens for the page. The first ones are requested before the page asks for them. Ends after a failure. */
export function tokensFor(
  messages$: Observable<unknown>,
  refreshToken: () => Promise<Tokens>,
  language$: Observable<string>,
  showFailure: () => void,
): Observable<Tokens & { language: string }> {
  const requests$ = only(messages$, 'requestToken');
  const endOnFailure = catchError<Tokens, Observable<never>>(() => {
    showFailure();
    return EMPTY;
  });
  const first$ = combineLatest([
    defer(refreshToken).pipe(endOnFailure),
    language$,
    requests$.pipe(take(1)),
  ]).pipe(take(1));
  const later$ = merge(
    requests$.pipe(skip(1)),
    only(messages$, 'sessionExpired').pipe(debounceTime(EXPIRY_PAUSE)),
  ).pipe(
    switchMap(() => refreshToken()),
    endOnFailure,
    withLatestFrom(language$),
  );
  return merge(first$, later$).pipe(
    map(([{ idToken, accessToken }, language]) => ({ idToken, accessToken, language })),
  );
}

/** Emits when the page doesn't work: it sends no message, or its sessions keep expiring. */
export function breakdownOf(messages$: Observable<unknown>): Observable<unknown> {
  const { count, within } = EXPIRY_LIMIT;
  const silence$ = timer(TIME_BEFORE_TIMEOUT).pipe(takeUntil(messages$));
  const expiries$ = only(messages$, 'sessionExpired').pipe(
    scan((times) => [...times, Date.now()].slice(-count), [] as number[]),
    filter((times) => times.length === count && times[count - 1] - times[0] < within),
  );
  return merge(silence$, expiries$).pipe(take(1));
}

export function only(messages$: Observable<unknown>, text: string): Observable<unknown> {
  return messages$.pipe(filter((data) => data === text));
}
