import { Page } from 'playwright-core';
import { App, PHONE, TABLET } from './app';

const LAMP = 'device-details/fim:device:ground-floor.living-room.ceiling-light/fim:group:root';
const DETAIL = `/dashboard(detail:${LAMP})`;
/** The menu of a whole room has no device: its first parameter is empty. */
const SETTINGS = `/dashboard(detail:${LAMP}//settings:device-settings-menu/~/fim:group:root/f00/1)`;

const WHOLE = [0, 0, 1280, 800];
const LEFT = [0, 0, 640, 800];
const RIGHT = [640, 0, 1280, 800];

/** Where the panes lie that can be seen: left, top, right and bottom. */
function visiblePanes(page: Page): Promise<Record<string, number[]>> {
  return page.locator('.app-split-container > section:visible').evaluateAll((panes) =>
    Object.fromEntries(
      panes.map((pane) => {
        const { left, top, right, bottom } = pane.getBoundingClientRect();
        return [pane.className, [left, top, right, bottom]];
      }),
    ),
  );
}

describe('the panes', () => {
  let app: App;

  beforeAll(async () => {
    app = await App.start();
  });
  afterAll(() => app.close());

  const go = (page: Page, address: string) =>
    page.evaluate((hash) => void (location.hash = hash), address);
  const expectPanes = (page: Page, panes: Record<string, number[]>) =>
    vi.waitFor(async () => expect(await visiblePanes(page)).toEqual(panes), 5000);

  it('cover each other on a phone', async () => {
    const page = await app.openHome(PHONE);
    await expectPanes(page, { master: [0, 0, 390, 844] });
    await go(page, DETAIL);
    await expectPanes(page, { detail: [0, 0, 390, 844] });
    await go(page, SETTINGS);
    await expectPanes(page, { detail: [0, 0, 390, 844], settings: [0, 115, 390, 844] });
  });

  it('lie side by side on a tablet', async () => {
    const page = await app.openHome(TABLET);
    await expectPanes(page, { master: WHOLE });
    await go(page, DETAIL);
    await expectPanes(page, { master: LEFT, detail: RIGHT });
    await go(page, SETTINGS);
    await expectPanes(page, { master: LEFT, detail: RIGHT, settings: RIGHT });
  });

  it('come back after a reload, and Back closes them one by one', async () => {
    const page = await app.openHome(TABLET);
    await go(page, DETAIL);
    await expectPanes(page, { master: LEFT, detail: RIGHT });
    await go(page, SETTINGS);
    await expectPanes(page, { master: LEFT, detail: RIGHT, settings: RIGHT });
    await page.reload();
    await expectPanes(page, { master: LEFT, detail: RIGHT, settings: RIGHT });

    await page.goBack();
    await expectPanes(page, { master: LEFT, detail: RIGHT });
    await page.goBack();
    await expectPanes(page, { master: WHOLE });
    await page.goForward();
    await expectPanes(page, { master: LEFT, detail: RIGHT });
  });
});
