import { defineConfig } from 'vitest/config';

/** The demo home and the app in a real browser; the app's own units run with `ng test`. */
export default defineConfig({
  test: {
    globals: true,
    include: ['demo/**/*.spec.ts', 'e2e/**/*.spec.ts'],
    // For busy machines
    testTimeout: 120_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 20_000, interval: 100 } },
  },
});
