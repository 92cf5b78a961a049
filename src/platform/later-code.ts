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
