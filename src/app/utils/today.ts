import dayjs from 'dayjs';
import { distinctUntilChanged, interval, map, startWith } from 'rxjs';

const MINUTE = 60_000;

/** When the current day began on this device. Emits at once, and after midnight: pages may stay open for days. */
export const today$ = interval(MINUTE).pipe(
  startWith(0),
  map(() => dayjs().startOf('day').valueOf()),
  distinctUntilChanged(),
);
