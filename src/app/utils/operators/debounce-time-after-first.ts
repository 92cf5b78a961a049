import { MonoTypeOperatorFunction, debounceTime, first, merge, skip } from 'rxjs';

/** Emits the first value at once and debounces later ones. It subscribes twice, so the source should be shared. */
export function debounceTimeAfterFirst<T>(dueTime: number): MonoTypeOperatorFunction<T> {
  return (source) => merge(source.pipe(first()), source.pipe(skip(1), debounceTime(dueTime)));
}
