/*
 * Tests the dashboard in a browser against a demo box, looking both at what the page shows and at
 * what reached the box. A test prepares items through `app.change`, opens a page with `app.visit`
 * and acts on it with `hand`. Where a second browser is open for the same user, a change has to
 * travel through the box before it shows there. Effects arrive late, so the tests poll or wait for
 * one before they take a step that depends on it.
 */
import { ANA } from '../demo/box/users';
import { removeItem } from '../demo/controls/controls';
import { PHONE, PHONE_AND_TABLET, TABLET } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

/**
 * Its `itemData` holds the widget and favourite lists as JSON strings inside an object, so a list
 * is parsed or stringified separately from the object around it.
 */
const SETTINGS = 'fim:users:settings:ana';
const PATH_LIGHTS = 'fim:device:garden.path-lights';
const STATUSES = ['at-home', 'night', 'travelling'].map((name) => `fim:automation:${name}`);

describe('the dashboard of a user', () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)(
    'is filled and ordered, and another browser follows (%s)',
    async (_, size) => {
      const itemData = app.home.get(SETTINGS).properties['itemData'] as object;
      // The spread carries over the user's other settings. Only the two lists are emptied, so the
      // result depends on the taps below alone.
      app.change(SETTINGS, { itemData: { ...itemData, widgetsHome: '[]', favoritesHome: '[]' } });
      const { page, hand } = await app.visit(size);
      const other = await app.openHome(PHONE, ANA);
      const chooser = page.locator('db-favorite-actions-widgets-list');

      await hand.tap(buttonIn(page, 'Choose widgets'));
      // Path lights is added before Worktop, which gives the drag below an order to reverse.
      for (const name of ['Lights', 'Add Path lights', 'Add Worktop'])
        await hand.tap(buttonIn(chooser, name));
      const handles = chooser.locator('.handle');
      // Moves the second handle to the top edge of the first, so that Worktop lands above Path
      // lights.
      await hand.drag(handles.nth(1), await hand.pointOn(handles.nth(0), 0.5, 0));
      // The other browser is asked while the chooser is still open: the new order has to be saved
      // at the drop, not at Close.
      await expect
        .poll(() => other.locator('db-widget-loader h2').allInnerTexts())
        .toEqual(['Worktop', 'Path lights']);
      await hand.tap(buttonIn(chooser, 'Close'));

      await hand.tap(buttonIn(page, 'Choose favourites'));
      for (const name of ['Rooms', 'Add Garden', 'Close']) await hand.tap(buttonIn(chooser, name));
      await buttonIn(other.locator('db-favorite-widget'), 'Garden').waitFor();
    },
  );

  it('leaves the widgets enough width beside an open page on a small tablet', async () => {
    const address = app.deviceAddress(PATH_LIGHTS);
    const { page } = await app.visit({ width: 1024, height: 600 }, { address });
    const slider = page.locator('db-widget-loader tn-range').first();
    // `boundingBox()` gives null while the slider is not visible. The `?.` turns that into
    // undefined, which fails the comparison and makes the poll try again.
    await expect.poll(async () => (await slider.boundingBox())?.width).toBeGreaterThan(200);
  });

  it('changes the status once the box reports it, and flips the simulation once for a touch', async () => {
    const { page, hand } = await app.visit(PHONE);
    await hand.tap(buttonIn(page, 'Home status: At home'));
    await hand.tap(page.locator('db-floating-button').getByRole('switch'));
    await page.locator('not-presence-simulation').waitFor();
    // Exactly one entry: a touch that also counted as a click would flip the switch twice and
    // leave a second operation here.
    expect(app.operations('fim:presencesimulation:service')).toEqual([['enable']]);
    await hand.tap(buttonIn(page, 'Night'));
    await buttonIn(page, 'Home status: Night').waitFor();

    app.demo.faults.add({ path: 'getCurrentHomeStatusUID', status: 500, times: 1 });
    // Listening starts before the rename that sets off the request, or the refusal could pass
    // unnoticed.
    const refusal = page.waitForResponse((response) => response.status() === 500);
    app.change('fim:automation:night', { itemName: 'Sleep' });
    // The fault applies once. Without this wait the second rename could come before the failure,
    // and the test would no longer show that the page recovers from it.
    await refusal;
    app.change('fim:automation:night', { itemName: 'Deep sleep' });
    await buttonIn(page, 'Home status: Deep sleep').waitFor();
  });

  it('shows a new status in another browser, takes back a refused simulation, and outlives its statuses', async () => {
    const { page, hand } = await app.visit(TABLET);
    const other = await app.openHome(PHONE, ANA);
    await hand.tap(buttonIn(page, 'Home status: At home'));
    await hand.tap(buttonIn(page, 'Night'));
    await buttonIn(other, 'Home status: Night').waitFor();

    // The promise runs its callback at once, so `refuse` is set before anything can call it, which
    // is what the `!` asserts.
    let refuse!: () => void;
    const until = new Promise<void>((resolve) => (refuse = resolve));
    // Holds back the answer to `enable` until `refuse()` is called, then fails it. This leaves
    // time to see the switch on before the refusal turns it off again.
    app.demo.faults.add({ path: '/operations/enable', until, status: 500, times: 1 });
    await hand.tap(buttonIn(page, 'Home status: Night'));
    const simulation = page.locator('db-floating-button').getByRole('switch');
    await hand.tap(simulation);
    await expect.poll(() => simulation.isChecked()).toBe(true);
    refuse();
    await expect.poll(() => simulation.isChecked()).toBe(false);

    // With its statuses gone the switch must disappear, and the tap on Path lights then shows that
    // the rest of the page still works.
    for (const id of STATUSES) removeItem(app.home, id);
    await simulation.waitFor({ state: 'detached' });
    await hand.tap(buttonIn(page, 'Path lights'));
    await expect.poll(() => app.operations(PATH_LIGHTS)).toEqual([['switchOn']]);
  });

  it('writes an edit to the list that it was made on, when the user changes to the other', async () => {
    // Reads from the box at each call, so a poll sees the latest saved list.
    const stored = (key: string): { type: string }[] =>
      JSON.parse((app.home.get(SETTINGS).properties['itemData'] as Record<string, string>)[key]);
    const [home, away] = [stored('widgetsHome'), stored('widgetsAway')];
    const { page, hand, go } = await app.visit(TABLET, {
      address: 'dashboard(detail:favorite-widgets-list)',
    });
    await hand.tap(page.locator('.chosen').getByRole('button', { name: 'Delete' }).first());
    // Nothing waits between the deletion and the change of list. An edit saved late must still go
    // to `widgetsHome`, not to the list shown by then.
    for (const name of [/^Menu/, 'When I’m away'])
      await hand.tap(page.getByRole('button', { name }));
    await expect.poll(() => stored('widgetsHome')).toEqual(home.slice(1));

    await go('dashboard(detail:favorite-widgets-list)');
    // No list is picked here, so the addition must go to the away list chosen before. The expected
    // entry is `home[0]`: the clock is the widget that was deleted above.
    for (const name of ['Other widgets', 'Add Clock']) await hand.tap(buttonIn(page, name));
    await expect.poll(() => stored('widgetsAway')).toEqual([...away, home[0]]);
    expect(stored('widgetsHome')).toEqual(home.slice(1));
  });

  it('leafs through favourites by finger and by bullet', async () => {
    const itemData = app.home.get(SETTINGS).properties['itemData'] as object;
    // Three groups times three types make nine favourites, the first being type 2 of
    // `fim:group:ground-floor`.
    const favorites = ['ground-floor', 'upstairs', 'root'].flatMap((group) =>
      [2, 3, 4].map((type) => ({ type, groupId: `fim:group:${group}` })),
    );
    app.change(SETTINGS, { itemData: { ...itemData, favoritesHome: JSON.stringify(favorites) } });
    const { page, hand } = await app.visit(PHONE);
    const pager = page.locator('db-favorite-widget .pager');
    const bullets = page.locator('db-favorite-widget .bullets button');
    // A trial hover does nothing but wait until the last bullet is visible and stable, so the drag
    // starts on a finished layout.
    await bullets.last().hover({ trial: true });

    await hand.drag(await hand.pointOn(pager, 0.9, 0.2), await hand.pointOn(pager, 0.1, 0.2));
    await expect.poll(() => bullets.last().getAttribute('aria-current')).toBe('true');
    await hand.tap(bullets.first());
    await expect.poll(() => pager.evaluate(({ scrollLeft }) => scrollLeft)).toBe(0);
    expect(page.url()).not.toContain('context-menu');
  });

  it('lets a status play a sequence, and finds a device without its accent', async () => {
    app.change(PATH_LIGHTS, { itemName: 'Allée' });
    const { page, hand, go } = await app.visit(PHONE, { address: 'my-home-status' });
    await hand.tap(buttonIn(page, 'Travelling'));
    await hand.tap(buttonIn(page, 'Add Good night'));
    // Waits until the sequence has been added before the test leaves the page.
    await buttonIn(page, 'Remove Good night').waitFor();

    await go('navigation');
    await hand.tap(buttonIn(page, 'Search'));
    // The search has to ignore both case and accent for this to match Allée.
    await page.getByRole('textbox').fill('ALLEE');
    await hand.tap(buttonIn(page, 'Lights (1)'));
    await hand.tap(page.locator('na-search').getByRole('button', { name: 'Allée' }));
    await expect.poll(() => app.operations(PATH_LIGHTS)).toEqual([['switchOn']]);
  });
});
