import { MonoTypeOperatorFunction, debounceTime, first, merge, skip } from 'rxjs';

/** Shows what there is at once, then only the last of several changes. For sources that are shared. */
export function debounceTimeAfterFirst<T>(dueTime: number): MonoTypeOperatorFunction<T> {
  return (source) => merge(source.pipe(first()), source.pipe(skip(1), debounceTime(dueTime)));
}
