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
 * The items at once, and again whenever `part` of one of them changes; a part that is a list, when its
 * elements do. Lists that say what they are made of this way cost nothing while the states of their
 * items change. Of unloaded items there is no part.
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

/** The same for a list that can change itself. Nothing while it is empty. */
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

/** Gives the items once none is loading any more. Those that the box doesn't have are not waited for. */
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

/** Empty while the item is loading. A room may be called 12, and some programs send that as a number. */
export const nameOf = (item: ApiItem) => String(item.information.value?.['itemName'] ?? '');

/** For texts compared character by character, as everywhere in the home. */
export function byName(one: ApiItem, other: ApiItem): number {
  return compareTexts(nameOf(one), nameOf(other));
}

/** Whether two lists hold the same objects in the same order. */
export const isSameList = <T>(one: T[], other: T[]) =>
  one.length === other.length && one.every((element, index) => element === other[index]);
