// jsdom has no IndexedDB, and nearly every screen reads a setting from the local store.
import 'fake-indexeddb/auto';
