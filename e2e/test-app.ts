import { startDemo } from '../demo/server';
import { App } from './app';
import { launchBrowser } from './browser';

const PICTURES_OF_FAILURES = '.cache/failed';
/** A test's page lives for seconds only, too short for the optimising compilers to save what they cost. */
const NO_OPTIMISING = '--js-flags=--no-maglev,--no-opt';

class TestApp extends App {
  private allowed: RegExp[] = [];

  constructor() {
    super({ reducedMotion: 'reduce' }); // animations are slow without a graphics card
    beforeAll(async () => {
      this.browser = await launchBrowser(NO_OPTIMISING);
      return () => this.browser.close();
    });
    beforeEach(async () => {
      [this.demo, this.errors, this.allowed] = [await startDemo(), [], []];
    });
    afterEach(async ({ task }) => {
      const troubles = this.troubles();
      if (task.result?.state === 'fail') await this.takePictures(task.name);
      await Promise.all(this.browser.contexts().map((context) => context.close()));
      await this.demo.close();
      expect(troubles, 'errors of the app and refusals of the box').toEqual([]);
    });
  }

  /** Errors and refusals that this test provokes, such as `/^401 POST .*login/`. */
  allow(trouble: RegExp): void {
    this.allowed.push(trouble);
  }

  private troubles(): string[] {
    const refusals = this.demo.log.refusals.map(
      ({ status, method, path, refused }) => `${status} ${method} ${path}: ${refused}`,
    );
    return [...this.errors, ...refusals].filter(
      (trouble) => !this.allowed.some((allowed) => allowed.test(trouble)),
    );
  }

  private async takePictures(test: string): Promise<void> {
    const name = `${PICTURES_OF_FAILURES}/${test.replace(/\W+/g, '-')}`;
    const pages = this.browser.contexts().flatMap((context) => context.pages());
    await Promise.allSettled(
      pages.map((page, index) => page.screenshot({ path: `${name}-${index}.png`, timeout: 5000 })),
    );
  }
}

/**
 * Starts one browser for all tests in the file or block, and a new home for each. A test also fails if the app
 * throws an error, or if the box refuses a request (except for faults set by the test).
 */
export const testApp = () => new TestApp();
