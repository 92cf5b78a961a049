import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, TestSpecification } from 'vitest/node';

/** Starts the walks first: they take longest, though their files are the smallest. */
class WalksFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const isWalk = ({ moduleId }: TestSpecification) => moduleId.includes('/e2e/walk/');
    const sorted = await super.sort(files);
    return [...sorted.filter(isWalk), ...sorted.filter((file) => !isWalk(file))];
  }
}

/** The demo home and the app in a real browser; the app's own units run with `ng test`. */
export default defineConfig({
  test: {
    globals: true,
    include: ['demo/**/*.spec.ts', 'e2e/**/*.spec.ts'],
    // One for each core; more are slower
    maxWorkers: availableParallelism(),
    // Files share what was loaded: the browser's driver, and the app's compressed files
    isolate: false,
    sequence: { sequencer: WalksFirst },
    // For busy machines
    testTimeout: 120_000,
    hookTimeout: 60_000,
    retry: 1, // taps that belong together may come too far apart
    expect: { poll: { timeout: 20_000, interval: 100 } },
  },
});
