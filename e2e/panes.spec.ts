/*
 * Checks the areas in which the app lays pages over or beside each other, `master`, `detail`,
 * `settings` and `actions`, which are all described by the hash of the address. The first tests
 * compare the rectangles of the visible panes with fixed places for a phone and a tablet. The
 * others follow the browser's history, the keyboard focus, the release of closed screens and what
 * remains after a logout. Panes are opened either by touch or directly by `show` and `go`, and the
 * difference matters: a pane opened by an address has no control to give the focus back to.
 */
import { Locator, Page } from 'playwright-core';
import { ANA } from '../demo/box/users';
import { PHONE, PHONE_AND_TABLET, TABLET, logOut } from './app';
import { testApp } from './test-app';

const KITCHEN = 'fim:group:ground-floor.kitchen';
const WORKTOP = 'fim:device:ground-floor.kitchen.worktop';
const DETAIL = `detail:device-details/${WORKTOP}/${KITCHEN}`;
/** The options of a group's lights, whose first parameter (the device) is empty. */
const SETTINGS = `settings:device-settings-menu/~/fim:group:root/f6c177/2`;
const ACTIONS = `actions:context-menu/${WORKTOP}/${KITCHEN}`;

/** Position of an edge: left, top, right, bottom. */
type Place = [number, number, number, number];

const SCREEN: Place = [0, 0, 390, 844];
/**
 * The upper 115 pixels stay free, so a strip of the page below remains visible and can be tapped.
 */
const BELOW_TITLE: Place = [0, 115, 390, 844];
const WALL: Place = [0, 0, 1280, 800];
const LEFT: Place = [0, 0, 640, 800];
/**
 * The right half of the 1280 × 800 screen with a margin of 12 pixels at the top, right and bottom:
 * 1280 − 12 = 1268 and 800 − 12 = 788.
 */
const RIGHT: Place = [640, 12, 1268, 788];

describe('the panes', () => {
  const app = testApp();

  // Joins the panes with `//` inside brackets, as in `/dashboard(detail:…//settings:…)`; without
  // panes the address is plain `/dashboard`, which closes them. Setting the hash keeps the
  // document loaded.
  const show = (page: Page, ...panes: string[]) =>
    page.evaluate(
      (address) => void (location.hash = address),
      `/dashboard${panes.length ? `(${panes.join('//')})` : ''}`,
    );
  // Compares the whole record, so a visible pane that is not listed fails the check as well. This
  // is how `{ detail: SCREEN }` states that the phone hides `master` under a detail page.
  const expectPanes = (page: Page, panes: Record<string, Place>) =>
    expect.poll(() => placesOfPanes(page)).toEqual(panes);

  // The places are those with no pane, with `detail`, with `settings`, with both, and with
  // `actions` added. On the tablet, `detail` narrows `master` to the left half, while `settings`
  // alone lies over a `master` that keeps its full width.
  it.each([
    [
      'on a phone over each other',
      PHONE,
      { master: SCREEN },
      { detail: SCREEN },
      { master: SCREEN, settings: BELOW_TITLE },
      { detail: SCREEN, settings: BELOW_TITLE },
      { detail: SCREEN, settings: BELOW_TITLE, actions: SCREEN },
    ],
    [
      'on a tablet side by side',
      TABLET,
      { master: WALL },
      { master: LEFT, detail: RIGHT },
      { master: WALL, settings: RIGHT },
      { master: LEFT, detail: RIGHT, settings: RIGHT },
      { master: LEFT, detail: RIGHT, settings: RIGHT, actions: WALL },
    ],
  ])('lie %s', async (_, viewport, none, detail, settings, both, all) => {
    const page = await app.openHome(viewport);
    await expectPanes(page, none);
    await show(page, DETAIL);
    await expectPanes(page, detail);
    await show(page, SETTINGS);
    await expectPanes(page, settings);
    await show(page, DETAIL, SETTINGS);
    await expectPanes(page, both);
    await show(page, DETAIL, SETTINGS, ACTIONS);
    await expectPanes(page, all);
    // The last opened page covers the others everywhere
    const touched = await page.evaluate(
      () =>
        document.elementFromPoint(innerWidth - 9, innerHeight - 9)!.closest('section')!.className,
    );
    expect(touched).toBe('actions');
    // This lamp has no menu, so a tap anywhere opens its page
    await page.mouse.click(9, 9);
    await expectPanes(page, both);
    await show(page);
    await expectPanes(page, none);
  });

  it.each(PHONE_AND_TABLET)(
    'open by touch, and Back, Forward and reload keep them (%s)',
    async (_, viewport) => {
      // Lets the animations run, so that opening and closing are tested with the transitions a
      // user gets.
      const { page, hand } = await app.visit(viewport, { reducedMotion: 'no-preference' });
      const title = (name: string) => page.getByRole('heading', { name, exact: true });
      // The name also occurs on the widget of the lamp, so the heading of its page is told apart
      // by its level.
      const lamp = title('Worktop').and(page.locator('h1'));
      const close = (pane: string) =>
        hand.tap(page.locator(`section > .${pane}`).getByRole('button', { name: 'Close' }));
      const widget = page.locator(`[data-qm-component-item="${WORKTOP}"] .body`);

      // A trial hover performs just the checks, among them that the element has stopped moving.
      // The point computed in the next line would otherwise be out of date.
      await widget.hover({ trial: true });
      await hand.press(await hand.pointOn(widget, 0.05, 0.1));
      await lamp.waitFor();
      await hand.tap(page.getByRole('button', { name: 'Options' }));
      await title('Options').waitFor();
      await hand.tap(page.getByRole('button', { name: 'Favourite', exact: true }));
      await title('Add to favourites').waitFor();

      await page.goBack();
      await title('Options').waitFor();
      await page.goBack();
      await title('Options').waitFor({ state: 'hidden' });
      await page.goForward();
      await title('Options').waitFor();
      // The address holds both panes, so a reload has to restore the options and also the lamp's
      // page below them.
      await page.reload();
      await title('Options').waitFor();
      await lamp.waitFor();

      await close('settings');
      await title('Options').waitFor({ state: 'hidden' });
      await close('detail');
      await lamp.waitFor({ state: 'hidden' });
      await title('Dashboard').waitFor();
    },
  );

  it.each(PHONE_AND_TABLET)(
    'take the focus when they open, keep it from what they cover, and give it back (%s)',
    async (_, viewport) => {
      const { page, hand } = await app.visit(viewport, { address: app.roomAddress(KITCHEN) });
      const focusIsIn = (selector: string) =>
        page.waitForFunction((place) => document.activeElement!.closest(place), selector);
      // Passes when the control itself has the focus; an element inside or around it is not
      // enough.
      const hasFocus = (control: Locator) => control.and(page.locator(':focus')).waitFor();
      const closeButton = (pane: string) =>
        page.locator(`section > .${pane}`).getByRole('button', { name: 'Close' });
      const tile = page.locator('.master').getByRole('button', { name: 'Worktop' }).last();
      const options = page.locator('section > .detail').getByRole('button', { name: 'Options' });

      await tile.press('ContextMenu');
      await focusIsIn('section > .detail');
      await options.press('Enter');
      await focusIsIn('section > .settings');
      // Eight steps forward and sixteen back end eight before the start, so the focus is driven
      // past both ends of the pane. It is checked after each key, because a short visit to the
      // covered page would be missed at the end.
      for (const key of [...Array(8).fill('Tab'), ...Array(16).fill('Shift+Tab')]) {
        await page.keyboard.press(key);
        expect(await page.locator('section > .detail :focus').count()).toBe(0);
      }
      await closeButton('settings').press('Enter');
      await hasFocus(options);
      await closeButton('detail').press('Enter');
      await hasFocus(tile);

      // Opened by address, so no control has opened this pane. When it closes, it is enough that
      // the focus is somewhere in `master`.
      await show(page, SETTINGS);
      await focusIsIn('section > .settings');
      // On the phone, 30 is above the pane's top edge at 115; on the tablet, it is left of its
      // edge at 640.
      await hand.tap({ x: 30, y: 30 }); // on the visible part of the page below
      await closeButton('settings').waitFor({ state: 'hidden' });
      await focusIsIn('section > .master');
    },
  );

  it('tell a new main page by its title, and give the focus back on Back', async () => {
    const { page } = await app.visit(TABLET, { address: 'navigation' });
    const hasFocus = (control: Locator) => control.and(page.locator(':focus')).waitFor();
    const floor = page.getByRole('button', { name: 'Ground floor', exact: true });

    await floor.press('Enter');
    await hasFocus(page.getByRole('region', { name: 'Ground floor' }));
    await page.goBack();
    await hasFocus(floor);
  });

  it('leave the focus to somebody who is typing', async () => {
    const { page, go } = await app.visit(TABLET, { address: 'search/fim:group:ground-floor' });
    const field = page.getByRole('textbox');
    await field.pressSequentially('ki');
    await go(`search/fim:group:ground-floor(detail:device-details/${WORKTOP}/${KITCHEN})`);
    await page.getByRole('heading', { name: 'Worktop' }).waitFor();
    // Types into whatever has the focus. Had the new page taken it, the field would still hold
    // `ki`.
    await page.keyboard.type('tchen');
    expect(await field.inputValue()).toBe('kitchen');
  });

  it('keep the focus in its place when the focused control vanishes', async () => {
    const { page, go } = await app.visit(TABLET, { address: 'notifications' });
    const focused = page.locator(':focus');

    // Read before the deletion: the entry that moves up into the first place must be the one that
    // gets the focus.
    const second = await page.getByRole('listitem').nth(1).innerText();
    await page.getByRole('listitem').first().getByRole('button', { name: 'Delete' }).press('Enter');
    await expect.poll(() => focused.innerText()).toBe(second);

    await go('sequence-list(detail:sequence-main/fim:automation:Sequence:holiday-evening/~)');
    await page.locator('section > .detail').getByRole('button', { name: 'Delete' }).press('Enter');
    await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).press('Enter');
    // The deleted sequence closes its own page, so no neighbouring control is left there and the
    // focus goes to the list as a whole.
    await page.getByRole('region', { name: 'Sequences' }).and(focused).waitFor();
  });

  it('close a page by its arrow when a link has opened it', async () => {
    // The visit starts at this address, so there is no earlier page of the app for the arrow to go
    // back to; it has to close the pane by itself.
    const { page, hand } = await app.visit(PHONE, { address: 'settings(detail:theme)' });
    await hand.tap(page.getByRole('button', { name: 'Back' }));
    await expectPanes(page, { master: SCREEN });
    await page.getByRole('heading', { name: 'Settings' }).waitFor();
  });

  it('let Back go further after the page of a deleted room has closed', async () => {
    const { page, go } = await app.visit(PHONE, { address: 'sequence-list' });
    await go('dashboard(detail:edit-group-order/fim:group:garden)');
    await page.locator('tn-reorder-item').first().waitFor();
    app.home.remove('fim:group:garden');
    // The app has moved to the empty page by itself. One step back must reach the sequence list,
    // so the empty page has to replace the history entry of the room and not follow it.
    await page.waitForURL(/detail:empty/);
    await page.goBack();
    await page.waitForURL(/sequence-list$/);
  });

  it('keep an empty first parameter, and those after it', async () => {
    const page = await app.openHome(TABLET, ANA);
    await show(page, SETTINGS);
    await page.getByRole('button', { name: 'Favourite', exact: true }).click();
    // The `~` must be carried over to the next page. If it were dropped, the group would move into
    // the first place and the `2` into the second.
    await page.waitForURL((url) => url.hash.includes('favorites-context-menu/~/fim:group:root/2'));
    await page.reload();
    await page.getByRole('button', { name: 'When I’m at home' }).waitFor();
  });

  it.each(['nonsense', 'server-discovery', '(detail:device-details/lamp)'])(
    'never stay empty, whatever the address (%s)',
    async (address) => {
      const page = await app.open(`/#/${address}`);
      await page.getByText('HOMEBOX').click();
    },
  );

  it('free the memory of closed screens, and of the whole home after a logout', async () => {
    const page = await app.openHome(TABLET, ANA);
    // Counts screens in the DOM whether visible or not, so one that was merely hidden instead of
    // destroyed would still be counted.
    const screens = page.locator('.pane-page:not(ph-placeholder)');
    await show(page, DETAIL, SETTINGS);
    await expect.poll(() => screens.count()).toBe(3);
    await page.locator('section > .settings').getByRole('button', { name: 'Close' }).click();
    await expect.poll(() => screens.count()).toBe(2);
    await page.getByRole('button', { name: 'Rooms' }).click();
    await page.waitForURL(/navigation/);
    await expect.poll(() => screens.count()).toBe(2);
    await logOut(page);
    await expect.poll(() => screens.count()).toBe(1);
  });

  it('stay closed after a logout, whatever the address', async () => {
    const { page, go } = await app.visit(TABLET);
    await logOut(page);
    // Cleared after the logout, so that the final check concerns just the requests made from then
    // on.
    app.demo.log.clear();
    const box = app.demo.boxes[0].serial;
    for (const pane of [DETAIL, SETTINGS, ACTIONS]) {
      await go(`server-discovery/list(${pane})`);
      // The pattern ends with the address, so it matches once the app has removed the pane from
      // it.
      await page.waitForURL(/list$/);
      await go(`server-discovery/login/${box}(${pane})`);
      await page.waitForURL(new RegExp(`${box}$`));
    }
    await page.goBack();
    await page.waitForURL(/list$/);
    expect(app.demo.log.entries.filter(({ login }) => login === ANA.login)).toEqual([]);
  });

  it('bring a screen back as the user left it', async () => {
    const page = await app.openHome(PHONE, ANA);
    const list = page.locator('db-dashboard .tn-scroll');
    // `nth` counts from 0, so this is the eleventh widget. It must lie far enough down to scroll
    // the list, since a `scrollTop` of 0 would make the comparison at the end meaningless.
    await page.locator('db-widget-loader').nth(10).scrollIntoViewIfNeeded();
    const left = await list.evaluate(({ scrollTop }) => scrollTop);
    await page.getByRole('button', { name: 'Rooms' }).click();
    await page.waitForURL(/navigation/);
    await page.getByRole('button', { name: 'Menu' }).click();
    await page.goBack();
    await page.getByRole('button', { name: 'Menu' }).click(); // the page had closed the menu
    expect(await list.evaluate(({ scrollTop }) => scrollTop)).toBe(left);
  });
});

/**
 * Uses the class of each visible section as its key, so hidden panes are absent, and a further
 * class on a section would change its key. The rectangles are relative to the viewport, which is
 * why the expected places start at 0.
 */
function placesOfPanes(page: Page): Promise<Record<string, number[]>> {
  return page.locator('.app-split-container > section:visible').evaluateAll((panes) =>
    Object.fromEntries(
      panes.map((pane) => {
        const { left, top, right, bottom } = pane.getBoundingClientRect();
        return [pane.className, [left, top, right, bottom]];
      }),
    ),
  );
}
