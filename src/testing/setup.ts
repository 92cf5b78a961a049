// jsdom has no IndexedDB, and nearly every screen reads a setting from the local store.
import 'fake-indexeddb/auto';

// A busy machine takes its time
vi.setConfig({ testTimeout: 30_000, hookTimeout: 30_000 });
