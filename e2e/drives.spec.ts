/*
 * Checks that a drive which runs only while its button is held is stopped when the hold ends,
 * whatever ends it. `hold` starts a hold and returns once the move request is finished; the test
 * then ends the hold and compares the names in `sent`, in order. The comparisons cover the whole
 * list since the start of the test, so a surplus command also fails the steps after it.
 */
import type { Page } from 'playwright-core';
import { PHONE, PHONE_AND_TABLET } from './app';
import { scrollToWidget } from './locators';
import { testApp } from './test-app';

const LIFT = 'fim:device:basement.workshop.projector-lift';

/** Holds until the app has received the response: a shorter hold would send the stop twice. */
async function hold(page: Page, start: () => Promise<unknown>): Promise<void> {
  // Matches moves only, so that a request for a stop cannot end the wait.
  const isMove = (url: string) => /operations\/(up|down)$/.test(url);
  // The listener is registered before `start()` runs, since the array is evaluated from left to
  // right. In the reverse order a fast request could finish unheard.
  await Promise.all([page.waitForEvent('requestfinished', (r) => isMove(r.url())), start()]);
  await page.evaluate('new Promise((done) => setTimeout(done, 100))');
}

describe('a hold-to-run drive', () => {
  const app = testApp();
  const sent = () => app.operations(LIFT).map(([name]) => name);

  it.each(PHONE_AND_TABLET)('stops once, at whatever ends the hold (%s)', async (_, size) => {
    const { page, hand } = await app.visit(size, { address: app.deviceAddress(LIFT) });
    const raise = page.locator('dm-deadman-detail').getByRole('button', { name: 'Raise' });
    const expected: string[] = [];
    const expectNext = async (name: string) => {
      expected.push(name);
      await expect.poll(sent).toEqual(expected);
    };
    const dispatch = (target: 'window' | 'document', type: string) =>
      page.evaluate(`${target}.dispatchEvent(new Event('${type}'))`);

    // Adds nothing to `expected`, so a command sent by this tap would make the next comparison
    // fail.
    await hand.tap(raise); // too short
    await raise.focus();
    await hold(page, () => page.keyboard.down('Space'));
    await expectNext('up');
    await page.keyboard.down('Space'); // a repeated event of the held key
    await page.keyboard.up('Space');
    await expectNext('stop');

    await hold(page, () => hand.down(raise));
    await expectNext('up');
    // On the phone the touch is cancelled, on the other size the button is released. The
    // comparison is by identity, so it needs the very `PHONE` object.
    await (size === PHONE ? hand.cancel() : hand.up());
    await expectNext('stop');

    // Each of these ends the hold while the finger or mouse button is still down. The last one
    // leaves the page that holds the Raise button, so it has to stay last.
    const endsBeforeRelease = [
      async () => hand.move(await hand.pointOn(raise, 0.5, -1)),
      () => dispatch('window', 'blur'),
      () => dispatch('document', 'visibilitychange'),
      () => page.evaluate(`location.hash = '/dashboard'`),
    ];
    for (const end of endsBeforeRelease) {
      await hold(page, () => hand.down(raise));
      await expectNext('up');
      await end();
      await expectNext('stop');
      // The release comes after the stop and must not send another; the next comparison would show
      // it.
      await hand.up();
    }
    await page.waitForTimeout(500); // longer than the app waits before it starts the drive
    expect(sent()).toEqual(expected);
  });

  it('is stopped also when the socket is lost meanwhile, and no probe is answered', async () => {
    const { page, hand } = await app.visit(PHONE, { address: app.deviceAddress(LIFT) });
    const raise = page.locator('dm-deadman-detail').getByRole('button', { name: 'Raise' });
    await hold(page, () => hand.down(raise));

    // Has to be in place before the sockets drop, or the first probe could still be answered.
    app.demo.faults.add({ path: '/API/manifest', drop: true });
    app.demo.boxes[0].dropSockets();
    await page.getByText('No connection', { exact: true }).waitFor();
    // The release comes only after the loss has been shown, and the list must still hold a single
    // stop.
    await hand.up();

    await expect.poll(sent).toEqual(['up', 'stop']);
  });

  it.each(PHONE_AND_TABLET)('runs from its sheet, which stays open (%s)', async (_, size) => {
    const address = app.roomAddress('fim:group:basement.workshop');
    const { page, hand } = await app.visit(size, { address });
    await hand.tap(page.locator('dm-deadman-item button'));
    const lower = page.getByRole('dialog').getByRole('button', { name: 'Lower' });
    await hold(page, () => hand.down(lower));
    await expect.poll(sent).toEqual(['down']);
    await hand.up();
    await expect.poll(sent).toEqual(['down', 'stop']);

    // Presses the same button without opening the sheet again, which works only if the sheet
    // stayed open after the first run.
    await hold(page, () => hand.down(lower));
    await expect.poll(sent).toHaveLength(3);
    // Escape comes while the button is still held down, and has to stop the drive as a release
    // does.
    await page.keyboard.down('Escape');
    await expect.poll(sent).toEqual(['down', 'stop', 'down', 'stop']);
  });

  it.each(PHONE_AND_TABLET)(
    'starts at once in its widget, and opens no page (%s)',
    async (_, size) => {
      const { page, hand } = await app.visit(size);
      const widget = await scrollToWidget(page, 'dm-deadman-widget');
      const raise = widget.getByRole('button', { name: 'Raise' });
      await raise.scrollIntoViewIfNeeded();
      await page.waitForTimeout(200); // an earlier touch would only stop the scrolling

      await hold(page, () => hand.down(raise));
      await page.waitForTimeout(500); // longer than a long press
      await hand.up();
      await expect.poll(sent).toEqual(['up', 'stop']);
      expect(page.url()).not.toContain('device-details');

      // If the stop arrives before the delayed move, the motor still has to stop
      app.demo.faults.add({ path: '/operations/up', delay: 1500, times: 1 });
      // In the widget even a tap starts the drive, unlike on the detail page, where it is too
      // short.
      await hand.tap(raise);
      // Two operations come from the hold above and three from this tap: the delayed move, the
      // stop that overtook it, and one more stop, without which the lift would stay on.
      await expect.poll(() => sent().length).toBe(5);
      await expect.poll(() => app.home.get(LIFT).properties['isOn']).toBe(false);
    },
  );
});
