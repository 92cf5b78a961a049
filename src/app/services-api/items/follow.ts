import {
  EMPTY,
  Observable,
  OperatorFunction,
  filter,
  first,
  forkJoin,
  map,
  merge,
  of,
  switchMap,
} from 'rxjs';
import { compareTexts } from '../../utils/compare-texts';
import { ApiItem } from './api-item';

type InformationOf<T> = T extends ApiItem<infer I> ? I : never;

/**
 * Emits the items at once, and again whenever `part` returns another value (or a list with other elements) for
 * one of them. So a list sorted by name, for example, isn't computed again when a state changes. `part` isn't
 * called for items that are still loading.
 */
export function follow<T extends ApiItem>(
  items: T[],
  part: (information: InformationOf<T>) => unknown,
): Observable<T[]> {
  return new Observable((subscriber) => {
    let isComplete = false;
    for (const item of items) {
      let last: unknown;
      subscriber.add(
        item.information.subscribe((information) => {
          const now = information && part(information as InformationOf<T>);
          const isSame =
            now === last || (Array.isArray(now) && Array.isArray(last) && isSameList(now, last));
          last = now;
          if (isSame) return;
          if (isComplete) subscriber.next(items);
        }),
      );
    }
    isComplete = true;
    subscriber.next(items);
  });
}

/** The same for a stream of lists. Emits nothing for empty ones. */
export const followAll =
  <T extends ApiItem>(
    part: (information: InformationOf<T>) => unknown,
  ): OperatorFunction<T[], T[]> =>
  (items$) =>
    items$.pipe(
      filter((items) => items.length > 0),
      switchMap((items) => follow(items, part)),
    );

export const isLoaded = (item: ApiItem) => !!item.information.value;

/** Emits the items when all have loaded, except for those that the box doesn't have. */
export function whenLoaded<T extends ApiItem>(
  items: T[],
  cache?: { isMissing(id: string): Observable<boolean> },
): Observable<T[]> {
  const arrivals = items
    .filter((item) => !isLoaded(item))
    .map(({ id, information }) =>
      merge(information, cache?.isMissing(id) ?? EMPTY).pipe(first(Boolean)),
    );
  return arrivals.length ? forkJoin(arrivals).pipe(map(() => items)) : of(items);
}

/** The item's name; empty while it is loading. Some programs store a name such as 12 as a number. */
export const nameOf = (item: ApiItem) => String(item.information.value?.['itemName'] ?? '');

/** Compares items by name, for `sort`. */
export function byName(one: ApiItem, other: ApiItem): number {
  return compareTexts(nameOf(one), nameOf(other));
}

/** Whether two lists hold the same objects in the same order. */
export const isSameList = <T>(one: T[], other: T[]) =>
  one.length === other.length && one.every((element, index) => element === other[index]);
