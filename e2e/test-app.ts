import { startDemo } from '../demo/server';
import { App } from './app';
import { launchBrowser } from './browser';

const PICTURES_OF_FAILURES = '.cache/failed';

class TestApp extends App {
  private allowed: RegExp[] = [];

  constructor() {
    super({ reducedMotion: 'reduce' }); // without a graphics card, every frame is dear
    beforeAll(async () => {
      this.browser = await launchBrowser();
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

  /** This test means to bring about such an error or refusal: `/^401 POST .*login/`. */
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
 * Gives the tests around it one browser, and each of them a fresh home. A test also fails when the app
 * throws an error, or when the box refuses a request without having been ordered to.
 */
export const testApp = () => new TestApp();
