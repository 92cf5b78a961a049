/*
 * Drives the settings pages in a browser against a demo box, and checks both what the page shows
 * and which operations reach the box. In each group `app.visit` opens a page with a `hand` that
 * taps it, while `app.home`, `app.change` and `app.operations` read or alter the box's side. Page
 * and box answer each other with a delay, so the steps wait or poll for one effect before causing
 * the next, and a count that is read once comes after such a wait.
 */
import { Page } from 'playwright-core';
import { PHONE, PHONE_AND_TABLET, TABLET, Visit } from './app';
import { testApp } from './test-app';

const ANA = 'fim:users:settings:ana';
const INSTALLER = 'fim:knxipsecurestate:service';

/**
 * A string name matches any part of the button's name and ignores case, so 'Full screen' also
 * finds "Leave full screen". Pass a regular expression where a row must be told apart, as with
 * /^Temperature/.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/**
 * Returns only when the sheet has left the document. Otherwise the next call could find two
 * sheets, or click in the one that is closing.
 */
async function choose({ page, hand }: Visit, row: RegExp, choice: string): Promise<void> {
  await hand.tap(page.locator('us-choice-row').getByRole('button', { name: row }));
  await page.locator('ion-action-sheet').getByRole('button', { name: choice }).click();
  await page.locator('ion-action-sheet').waitFor({ state: 'detached' });
}

describe('the settings', () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)('follow the user to a second browser (%s)', async (_, size) => {
    const visit = await app.visit(size, { address: 'settings' });
    const { page, hand, go } = visit;
    const { page: other } = await app.visit(TABLET, {
      address: 'dashboard(detail:settings-unit-format)',
    });
    const accent = (page: Page) =>
      page.evaluate(() => document.documentElement.style.getPropertyValue('--tn-accent'));

    await expect.poll(() => accent(page)).toBe('#7fc8d6');
    await hand.tap(button(page, 'Units and date format'));
    // Going through °C first makes °F a real change, whatever unit was set before. The filter
    // further down leaves the °C call out.
    await choose(visit, /Temperature/, '°C');
    await choose(visit, /Temperature/, '°F');
    await choose(visit, /Date format/, 'YYYY/MM/DD');
    await button(other, 'Date format YYYY/MM/DD').waitFor();
    await other.locator('.master').getByText('°F').first().waitFor();

    await go('settings(detail:theme)');
    await hand.tap(page.getByRole('radio', { name: 'One colour' }));
    await expect.poll(() => accent(other)).toBe('#f6c177');
    await hand.tap(page.getByRole('switch'));
    await page.getByRole('switch', { checked: true }).waitFor();
    await hand.tap(page.getByRole('switch'));

    await go('settings(detail:settings-language)');
    await choose(visit, /Language/, 'Français');
    await page.getByRole('heading', { name: 'Langue de l’application' }).waitFor();
    await button(other, 'Format de date AAAA/MM/JJ').waitFor();
    // Computed at run time because the chart is expected to name the current month, in its French
    // short form.
    const month = new Date().toLocaleDateString('fr', { month: 'short' });
    await other.locator('dmea-device-measures-chart').getByText(month).first().waitFor();

    // The second browser only shows the change, and doesn't write it again
    const choices = app
      .operations(ANA)
      .filter((call) => /°F|YYYY\/MM|monochromatic/.test(JSON.stringify(call)));
    // Each call is a name followed by its arguments, so `[, data]` picks the first argument. A
    // second browser that echoed a setting would add a repeated entry here and break the equality.
    expect(choices.map(([, data]) => data)).toEqual([
      { temperatureUnit: '°F' },
      { dateFormat: 'YYYY/MM/DD' },
      { currentTheme: 'monochromatic' },
    ]);
  });

  it('offer one sheet for two quick taps, which goes with its page', async () => {
    const { page, go } = await app.visit(TABLET, {
      address: 'settings(detail:settings-unit-format)',
    });
    const sheets = page.locator('ion-action-sheet');
    // Both clicks run inside one evaluate call, so the page gets no turn between them to show a
    // sheet or block the row. Two separate taps would leave it that time.
    await button(page, /^Temperature/).evaluate((row: HTMLElement) => [row.click(), row.click()]);
    await button(page, '°F').last().waitFor();
    expect(await sheets.count()).toBe(1);
    await go('dashboard');
    await sheets.waitFor({ state: 'detached' });
  });

  it("tell the truth about the installer's access", async () => {
    const { page, hand } = await app.visit(PHONE, { as: 'phone', address: 'settings' });
    await button(page, 'Phone widgets').waitFor();
    expect(await button(page, 'Full screen').count()).toBe(0);
    await hand.tap(button(page, 'Installer access'));

    // Fails one request only: the first tap on the switch meets the error, the second gets
    // through.
    app.demo.faults.add({ path: '/installer/enable', status: 500, times: 1 });
    await hand.tap(page.getByRole('switch'));
    await page.locator('ion-toast').waitFor({ state: 'attached' });
    // The switch was unchecked before the tap too, so this wait proves something only after the
    // toast has shown that the failure arrived.
    await page.getByRole('switch', { checked: false }).waitFor();

    await hand.tap(page.getByRole('switch'));
    await expect
      .poll(() => app.home.get(INSTALLER).properties['isInstallerAccountEnabled'])
      .toBe(true);
    app.change(INSTALLER, { isInstallerAccountEnabled: false });
    await page.getByRole('switch', { checked: false }).waitFor();
    // One failed and one successful request. The change made on the box's side must move the
    // switch without sending a third.
    expect(app.demo.log.entries.filter(({ path }) => path.includes('/installer/'))).toHaveLength(2);
  });

  it("open the maker's pages outside the app, and fill the desktop's screen", async () => {
    const { page, hand, go } = await app.visit(TABLET, { address: 'about' });
    const titleBehind = async (name: string) => {
      // Listening starts before the tap, since a page that opened in between would be missed. The
      // new page is closed again so that the next call starts from the app alone.
      const [opened] = await Promise.all([
        page.context().waitForEvent('page'),
        hand.tap(button(page, name)),
      ]);
      const title = await opened.locator('h1').textContent();
      await opened.close();
      return title;
    };
    expect(await titleBehind('Open-source licences')).toBe('Open-source licences');
    expect(await titleBehind('Privacy policy')).toBe('Privacy');
    // This tap opens no page yet; the language chosen next does, which is why only that one goes
    // through `titleBehind`.
    await hand.tap(button(page, 'Terms of use'));
    expect(await titleBehind('Français')).toBe('Conditions d’utilisation');
    await hand.tap(button(page, 'App version'));
    await page.locator('am-app-version').getByText(app.demo.boxes[0].softwareVersion).waitFor();

    await go('settings');
    await hand.tap(button(page, 'Full screen'));
    await button(page, 'Leave full screen').waitFor();
    // The label alone could change without the browser following, so the document itself is asked
    // as well.
    await page.waitForFunction(() => !!document.fullscreenElement);
    expect(await button(page, 'Phone widgets').count()).toBe(0);
  });
});

describe('the background', () => {
  const app = testApp();
  const address = 'settings(detail:background-image-source)';

  /** Width of the background picture, and one of its colours. */
  const background = (page: Page) =>
    page.locator('.backgroundApp').evaluate(async ({ style }: HTMLElement) => {
      // The style reads `url("…")`: slice(5, -2) drops the five characters `url("` and the closing
      // `")`, which leaves an address to fetch.
      const picture = await createImageBitmap(
        await (await fetch(style.backgroundImage.slice(5, -2))).blob(),
      );
      // The picture is drawn unscaled on a canvas of one pixel, so the colour is that of its top
      // left corner. The result looks like "600x600 12,34,56,255".
      const context = new OffscreenCanvas(1, 1).getContext('2d')!;
      context.drawImage(picture, 0, 0);
      return `${picture.width}x${picture.height} ${context.getImageData(0, 0, 1, 1).data}`;
    });

  it.each([
    ['phone', PHONE],
    ['desktop', TABLET],
  ] as const)(
    'comes from the gallery or a photo, and outlasts a restart (%s)',
    async (as, size) => {
      const { page, hand } = await app.visit(size, { as, address });
      await hand.tap(button(page, /app’s gallery/));
      await hand.tap(button(page, 'Picture 4'));
      await expect.poll(() => background(page)).toMatch(/^1024x1024/);

      await hand.tap(button(page, 'Change the picture'));
      const [chooser] = await Promise.all([
        page.waitForEvent('filechooser'),
        hand.tap(button(page, /your own photos/)),
      ]);
      // The path is relative to the directory in which the tests are started.
      await chooser.setFiles('theme/multicolour/theme.jpg');
      await expect.poll(() => background(page)).toMatch(/^600x600/);
      // Size and colour are compared together after the reload, so another picture of 600x600
      // would most likely be noticed.
      const chosen = await background(page);
      await page.reload();
      await expect.poll(() => background(page)).toBe(chosen);
    },
  );

  it('comes from the webcam, which stops when its page is covered', async () => {
    const { page, hand } = await app.visit(TABLET, { address, permissions: ['camera'] });
    await hand.tap(button(page, /Take a photo/));
    await button(page, 'Take and save').and(page.locator(':enabled')).waitFor();
    // A handle keeps the stream itself within reach. The video element may be gone once the page
    // is covered, and could no longer be asked for it.
    const stream = await page
      .locator('#camera video')
      .evaluateHandle((video: HTMLVideoElement) => video.srcObject as MediaStream);
    await hand.tap(button(page, 'Take and save'));
    await button(page, 'Change the picture').waitFor();
    // `\1` repeats the width, so the photo must be square: "480x480 " passes, "640x480 " doesn't.
    expect(await background(page)).toMatch(/^(\d+)x\1 /);
    await expect.poll(() => stream.evaluate(({ active }) => active)).toBe(false);
  });

  it("says that a browser can't keep it", async () => {
    const { page, hand } = await app.visit(TABLET, { as: 'browser', address });
    await hand.tap(button(page, /app’s gallery/));
    await hand.tap(button(page, 'Picture 4'));
    await page.getByText('Something went wrong').waitFor();
    await page.getByText('Only the phone and desktop apps').waitFor();
    // Not the 1024x1024 of the gallery picture: the failed choice must leave the background as it
    // is.
    expect(await background(page)).toMatch(/^960x720/);
  });
});
