import { Observable, defer, fromEvent, merge, retry, take, timer } from 'rxjs';

/** Milliseconds before the next try. The pause doubles each time, up to the longest. */
const FIRST_PAUSE = 1000;
const LONGEST_PAUSE = 30_000;

/** How a build writes `() => import('./file')`. */
const MERE_IMPORT = /^\(\)\s*=>\s*import\("(\.\/[^"]+)"\)$/;

/** What had to be loaded from another address, by its file. It must not run twice. */
const reloaded = new Map<string, Promise<unknown>>();

/**
 * Loads code that isn't part of the start, given as `() => import('./file')`. Each `import()` belongs in here:
 * Firefox and older versions of Chromium never ask again for a file that failed once, except by another address.
 */
export async function loadCode<T>(load: () => Promise<T>): Promise<T> {
  try {
    return await load();
  } catch (failure) {
    const file = MERE_IMPORT.exec(String(load))?.[1];
    if (!file) throw failure;
    if (!reloaded.has(file)) {
      const address = new URL(`${file}?${Date.now()}`, import.meta.url).href;
      reloaded.set(file, import(/* @vite-ignore */ address));
    }
    const loading = reloaded.get(file) as Promise<T>;
    loading.catch(() => reloaded.delete(file));
    return loading;
  }
}

/** For what is waited for: tries until the code is there, and at once when the device is back online. */
export function untilLoaded<T>(load: () => Promise<T>): Observable<T> {
  return defer(() => loadCode(load)).pipe(
    retry({
      delay: (failure, count) => {
        console.log("Code for later can't be loaded yet", failure);
        const pause = Math.min(FIRST_PAUSE * 2 ** (count - 1), LONGEST_PAUSE);
        return merge(timer(pause), fromEvent(window, 'online')).pipe(take(1));
      },
    }),
  );
}
