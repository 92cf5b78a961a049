// jsdom has no IndexedDB, and nearly every screen reads a setting from the local store.
import 'fake-indexeddb/auto';

// It lays nothing out either, and the gestures look at what is under the finger.
document.elementFromPoint ??= () => null;

// A busy machine takes its time
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
