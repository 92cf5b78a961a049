/*
 * Builds sequences through the editor and compares three views of them: the rows on the page, the
 * actions stored in the home, and what the devices do when the sequence runs. The long test is one
 * chain, in which the sequence it creates is reloaded, run, reordered and cut down, so its steps
 * can't be swapped. The other test works on an existing sequence whose actions are emptied first,
 * and checks that a reload does not turn a changed pick into a second action.
 */
import type { Locator } from 'playwright-core';
import { PHONE, PHONE_AND_TABLET } from './app';
import { testApp } from './test-app';

const SWITCH = 'fim:device:ground-floor.hall.hall-light';
const STAIRS = 'fim:device:ground-floor.hall.stairs';
const MUSIC = 'fim:device:ground-floor.living-room.music';

/**
 * An IntersectionObserver reports once soon after observe, even if nothing moves, so the promise
 * settles with the present state. It also takes clipping by scrolling ancestors into account,
 * which comparing the element's box with the window would miss.
 */
const isInView = (element: Locator) =>
  element.evaluate(
    (shown) =>
      new Promise((resolve) =>
        new IntersectionObserver(([{ isIntersecting }]) => resolve(isIntersecting)).observe(shown),
      ),
  );

describe('the actions of a sequence', () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)(
    'are built by a newcomer, read as such, are carried out, reordered and removed (%s)',
    async (_, size) => {
      app.change(STAIRS, { isOn: false });
      const { page, hand } = await app.visit(size, { address: 'sequence-list' });
      // Pages of the editor can lie on top of one another with equal names such as Next, so hidden
      // matches are dropped and the last one is taken. The exact option applies to strings; a
      // regular expression matches as it is written.
      const control = (name: string | RegExp, role: 'button' | 'radio' | 'switch' = 'button') =>
        page.getByRole(role, { name, exact: true }).filter({ visible: true }).last();
      const tap = async (...what: Parameters<typeof control>) => {
        await control(...what).scrollIntoViewIfNeeded();
        await hand.tap(control(...what));
      };
      // Walks down the selector from floor to room to device, then picks the option and confirms.
      // Triggers and actions share it, so it must be called with the device selector open.
      const inTheHall = async (device: string, option: string) => {
        for (const name of ['Ground floor', 'Hall', device]) {
          const tile = page
            .locator('ds-device-selector')
            .getByRole('button', { name, exact: true })
            .first();
          await tile.scrollIntoViewIfNeeded();
          await hand.tap(tile);
        }
        await tap(option, 'radio');
        await tap('Next');
      };
      const switchStairs = async (option: string) => {
        await tap('Add an action');
        await tap(/^Control a device/);
        await inTheHall('Stairs', option);
      };
      const rows = async () =>
        (await page.locator('sq-sequence-main:visible .link .tn-row-text').allInnerTexts()).map(
          (text) => text.replace(/\s+/g, ' '),
        );
      // A sequence made here has 36 characters after the prefix, which tells it from one such as
      // garden-lights with its 13. The lookup runs on each call and so sees the latest stored
      // state, but it needs the sequence to exist already.
      const stored = () =>
        [...app.home.all()].find(({ id }) => /^fim:automation:Sequence:.{36}$/.test(id))!
          .properties['actions'] as { type: string; configuration: Record<string, string> }[];

      await tap('New sequence');
      await tap('Add a trigger');
      await tap(/^When a device changes/);
      await inTheHall('Hall light', 'Turns on');
      await tap('Add a condition');
      await tap(/^Home status Only/);
      await tap('Night');
      await tap('Next');

      await switchStairs('Switch on');
      await tap('Add an action');
      await tap(/^Wait/);
      await tap('00:00:00');
      // A wheel shows two rows on either side
      for (const seconds of ['02', '03'])
        await hand.tap(page.getByRole('spinbutton').last().getByText(seconds));
      await tap('OK');
      await tap('Next');
      await switchStairs('Switch off');
      await tap('Add a notification');
      await page.getByLabel('Title').fill('Somebody is up');
      await tap('Send to the phone', 'switch');
      await tap(/^Recipients/);
      await tap('Add Marie Claire');
      await tap('Done');
      await tap('Next');

      // The order is trigger, condition, then the four actions. The last check picks rows by their
      // index in this list, so an entry added in between shifts those numbers.
      const words = [
        'Hall light Hall Turns on',
        'Home status Night',
        'Stairs Hall Switch on',
        'Wait 00:00:03',
        'Stairs Hall Switch off',
        'To Ana, Marie Claire Somebody is up Phone In the app',
      ];
      await expect.poll(rows).toEqual(words);
      // The notification is the fourth action and may not be stored yet, hence the optional
      // access. The recipients are kept as JSON text, not as an array.
      await expect
        .poll(() => stored()[3]?.configuration['recipients'])
        .toBe('["Ana","Marie Claire"]');
      // Building must save the actions without carrying them out on the stairs.
      expect(app.operations(STAIRS)).toEqual([]);
      await page.reload();
      await expect.poll(rows).toEqual(words);

      await tap('Reorder or remove actions');
      const list = page.locator('sq-sequence-actions-edit');
      const handles = list.getByRole('button', { name: 'Move' });
      const isLit = () => app.home.get(STAIRS).properties['isOn'];
      // Night has to be active before the light goes on, since the condition must hold at the
      // moment the trigger fires.
      app.change('fim:automation:night', { state: 'ACTIVE' });
      app.change(SWITCH, { isOn: true });
      await expect.poll(isLit).toBe(true);
      const litAt = Date.now();
      await expect.poll(isLit).toBe(false);
      // The wait lasts 3 s, but polling notices the light some time after it went on, so the
      // measured gap can be shorter. A limit of 2 s allows for that and still fails if the wait is
      // skipped.
      expect(Date.now() - litAt).toBeGreaterThan(2000);
      await expect
        .poll(() => JSON.stringify(app.home.get('fim:notifications:NotificationAdmin')))
        .toContain('Somebody is up');

      const order = () =>
        stored().map(({ type, configuration }) => configuration['action'] ?? type);
      // The last handle belongs to the second stairs action, not to the notification: switchOn,
      // DELAY, switchOff becomes switchOff, switchOn, DELAY, and NOTIFICATION stays at the end.
      // The drop point is the upper edge of the first handle, so that the row lands before it.
      await hand.drag(
        await hand.pointOn(handles.last(), 0.5, 0.5),
        await hand.pointOn(handles.first(), 0.5, 0),
      );
      await expect.poll(order).toEqual(['switchOff', 'switchOn', 'DELAY', 'NOTIFICATION']);
      // After the move, index 1 is switchOn.
      await hand.tap(list.getByRole('button', { name: 'Delete' }).nth(1));
      await expect.poll(order).toEqual(['switchOff', 'DELAY', 'NOTIFICATION']);
      await hand.tap(list.getByRole('button', { name: 'Done' }));
      // Row 2, the switching on, is gone, and row 4, the switching off, now stands before the wait
      // in row 3.
      await expect.poll(rows).toEqual([0, 1, 4, 3, 5].map((index) => words[index]));
    },
    120_000,
  );

  it('stay the one that the page has made when it is reloaded, and show what was picked', async () => {
    const ROOT = 'fim:group:root';
    const id = 'fim:automation:Sequence:garden-lights';
    // An action that names no operation is told apart by the uid it refers to, so one helper
    // serves both halves of the test.
    const actions = () =>
      (app.home.get(id).properties['actions'] as { configuration: Record<string, string> }[]).map(
        ({ configuration }) => configuration['action'] ?? configuration['uid'],
      );
    const { page, hand, go } = await app.visit(PHONE);
    app.change(id, { actions: [] });

    // The address names a device but no action, so the first pick has to create one. That is the
    // state in which a reload could lose track of it.
    await go(`sequence-list(detail:sequence-options/${MUSIC}/${ROOT}/${id}/ACTION)`);
    const options = page.getByRole('radio');
    await options.last().scrollIntoViewIfNeeded();
    await hand.tap(options.last());
    await expect.poll(actions).toHaveLength(1);
    const [last] = actions();
    await page.reload();
    await page.getByRole('radio', { checked: true }).waitFor();
    // Being checked is not enough: the last option lies far down, and the page has to scroll to it
    // by itself after the reload.
    expect(await isInView(page.getByRole('radio', { checked: true }))).toBe(true);
    await options.first().scrollIntoViewIfNeeded();
    await hand.tap(options.first());
    await expect.poll(actions).not.toEqual([last]);
    // The new pick must replace the action made before the reload. Had the page forgotten it,
    // there would now be two.
    expect(actions()).toHaveLength(1);

    app.change(id, { actions: [] });
    await go(`sequence-list(detail:sequence-item-list/${id}/${ROOT})`);
    const choices = page.locator('sq-sequence-item-list .choice > button');
    await hand.tap(choices.first());
    await expect.poll(actions).toHaveLength(1);
    const [first] = actions();
    // The browser keeps history.state across a reload, so the page can find its action again.
    // Reloading before it is written would test a different case.
    await page.waitForFunction(() => history.state.selected); // the answer has come, too
    await page.reload();
    await hand.tap(choices.nth(1));
    await expect.poll(actions).not.toEqual([first]);
    expect(actions()).toHaveLength(1);
  });
});
