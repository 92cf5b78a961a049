// jsdom lacks IndexedDB, which nearly every screen uses
import 'fake-indexeddb/auto';

// jsdom has no layout, so it lacks this function, which the gestures use
document.elementFromPoint ??= () => null;

// For busy machines
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
