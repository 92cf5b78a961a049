/*
 * Repeats taps in quick succession and checks that a touch meant for one page doesn't operate
 * whatever the next page puts under the finger, while two taps on a control that stays in place
 * both count. The tests share one `app`: they prepare the demo home with `app.change`, act through
 * the `hand` that a visit returns, and then read the outcome from `app.operations` or the home's
 * properties. An expected command is polled for, but the absence of a command or a second removal
 * needs a fixed wait first, or it would prove nothing.
 */
import { PHONE, PHONE_AND_TABLET } from './app';
import { buttonIn, scrollToWidget } from './locators';
import { testApp } from './test-app';

const KITCHEN = 'fim:group:ground-floor.kitchen';
const GARDEN = 'fim:group:garden';
const CAMERA = 'fim:device:garden.garden-camera';
const GATE = 'fim:device:garden.gate';
const HEATING = 'fim:device:ground-floor.living-room.living-room-heating';
const LAMP = 'fim:device:ground-floor.living-room.floor-lamp';
const MUSIC = 'fim:device:ground-floor.living-room.music';
const WORKTOP = 'fim:device:ground-floor.kitchen.worktop';
const NIGHT = 'fim:automation:night';
const SEQUENCE = 'fim:automation:Sequence:holiday-evening';
const SETTINGS = 'fim:users:settings:ana';

describe('a double tap', () => {
  const app = testApp();
  // Reads the home's present state, not the page, so it shows what was really saved. `T` is only
  // asserted, never checked.
  const read = <T>(id: string, property: string) => app.home.get(id).properties[property] as T;

  /** Opens the garden with the gate's tile where the gate's page has its big button. */
  async function openGarden(hasTouch = true) {
    // The number and order of these names put the gate's tile in its place. Adding or moving one
    // shifts the tile, and the taps would then miss the button that they must be able to hit.
    const names = ['daylight', 'garage-door', 'garden-camera', 'garden-shed-alarm', 'gate'];
    app.change(GARDEN, { content: names.map((name) => `fim:device:garden.${name}`) });
    const address = app.roomAddress(GARDEN);
    const visit = await app.visit(PHONE, { address, hasTouch });
    // `gate` is a point on the screen, taken before the first tap. Later touches land there even
    // when another page has come up in the meantime.
    return { ...visit, gate: await visit.hand.pointOn(buttonIn(visit.page, 'Gate')) };
  }

  it.each([
    ['a finger', true],
    ['the mouse', false],
  ])('on the tile of a gate opens its page, not the gate (%s)', async (_, hasTouch) => {
    const { page, hand, gate } = await openGarden(hasTouch);
    await hand.tapAgain(gate, 150, 300);
    await page.locator('ps-pulse-detail').waitFor();
    // This tap comes after the page has appeared and must work. The list is compared as a whole,
    // so a command from the hasty taps would show up as a second entry.
    await hand.tap(gate);
    await expect.poll(() => app.operations(GATE)).toEqual([['switchOn']]);
  });

  it('counts from when the page came, which on a slow tablet is late', async () => {
    const { page, hand, gate } = await openGarden();
    await page.evaluate(() =>
      document.addEventListener('click', ({ timeStamp }) => {
        // Both values count milliseconds from the same origin, so a click stamped 5000 keeps the
        // page's only thread busy until 5800. The gate's page thus comes long after the tap that
        // asked for it.
        while (performance.now() < timeStamp + 800);
      }),
    );
    await hand.down(gate);
    await hand.up();
    await buttonIn(page.locator('ps-pulse-detail'), 'Gate').waitFor();
    await hand.down(gate);
    await hand.up();
    // The second click blocks the page for 800 ms too. A command that it caused would arrive
    // within this wait.
    await page.waitForTimeout(1500);
    expect(app.operations(GATE)).toEqual([]);
  });

  it('does not lock out a user who goes on tapping', async () => {
    const { hand, gate } = await openGarden();
    // If each tap started the waiting time anew, this series would never get through. How many
    // commands arrive depends on timing, so the test asks only for more than none.
    await hand.tapAgain(gate, 250, 250, 250, 250, 250, 250);
    await expect.poll(() => app.operations(GATE).length).toBeGreaterThan(0);
  });

  it('may begin with a long or an unsteady touch', async () => {
    const { page, hand, go, gate } = await openGarden();
    await hand.press(gate);
    await page.waitForTimeout(100);
    await hand.down(gate);
    await hand.up();
    await page.locator('ps-pulse-detail').waitFor();
    expect(app.operations(GATE)).toEqual([]);

    await go(`dashboard(detail:sequence-notification-recipients/${SEQUENCE}/fim:group:root)`);
    await hand.tap(buttonIn(page, 'Add Marie Claire'));
    const recipients = page.locator('.chosen button');
    await expect.poll(() => recipients.count()).toBe(3);
    // Once the first recipient is gone, the next can move to this same point. Of three, two must
    // be left; if the second touch counted as well, it would be one.
    const at = await hand.pointOn(recipients.first());
    await hand.drag(at, { ...at, x: at.x - 12 }); // the browser still reports a click
    await hand.down(at);
    await hand.up();
    await page.waitForTimeout(300);
    expect(await recipients.count()).toBe(2);
  });

  it.each(PHONE_AND_TABLET)(
    'removes one row, and saves over nothing unseen (%s)',
    async (_, size) => {
      const sequencesToPlay = ['good-night', 'leaving', 'garden-lights'].map(
        (name) => `fim:automation:Sequence:${name}`,
      );
      app.change(NIGHT, { sequencesToPlay });
      const { page, hand, go } = await app.visit(size);
      // Looks for the first match anew at each use, so after a removal the same name can mean the
      // next row.
      const button = (name: string | RegExp) => buttonIn(page, name).first();

      await go(`dashboard(settings:sequence-actions-edit/${SEQUENCE}/fim:group:root)`);
      await hand.tapAgain(button('Delete'), 150);

      await go('dashboard(detail:favorite-actions-list)');
      // The page before has Delete buttons as well. Waiting for a text of the new page keeps the
      // tap from landing on the old one.
      await page.getByText('Add a favourite').waitFor();
      await hand.tapAgain(button('Delete'), 150);

      await go(`dashboard(detail:sequencesList/${NIGHT})`);
      await hand.tapAgain(button(/^Remove /), 150);

      await go(`dashboard(settings:thermostat-time-program/${HEATING}/orange)`);
      await hand.tap(button('Monday'));
      await hand.swipe(button('06:30 Comfort'), 'left');
      await page.waitForTimeout(500); // a touch right after a swipe would only stop the scrolling
      await hand.tapAgain(button('Remove 06:30'), 150);

      await go(app.deviceAddress(LAMP));
      // At this position, the first empty slot appears
      await hand.tapAgain(await hand.pointOn(button('Save as preset'), 0.2, 0.1), 250);

      await page.waitForTimeout(1500); // longer than the debounce time of edits
      const { favoritesHome } = read<{ favoritesHome: string }>(SETTINGS, 'itemData');
      // Compares all five pages at once, so a failure shows every result. Three sequences were set
      // above, so 2 means one removal, and 1 would mean that both taps counted.
      expect({
        actions: read<[]>(SEQUENCE, 'actions').length,
        favourites: JSON.parse(favoritesHome).length,
        sequences: read<[]>(NIGHT, 'sequencesToPlay').length,
        times: read<{ monday: [] }>(HEATING, 'timeProgram').monday.length,
        presets: app.writes(LAMP),
      }).toEqual({ actions: 7, favourites: 3, sequences: 2, times: 3, presets: [] });
    },
  );

  it.each(PHONE_AND_TABLET)('counts twice on one and the same control (%s)', async (_, size) => {
    const { page, hand, go } = await app.visit(size, { address: app.roomAddress(KITCHEN) });
    await hand.tapAgain(buttonIn(page, 'Worktop'), 100);
    await expect.poll(() => app.operations(WORKTOP)).toEqual([['switchOff'], ['switchOn']]);

    await go(app.deviceAddress(HEATING));
    await hand.tapAgain(buttonIn(page, 'Warmer'), 100);
    // `at(-1)?.[1]` is the first argument of the latest command, or undefined before there is one,
    // so the poll goes on. The number of commands is left open.
    await expect.poll(() => app.operations(HEATING).at(-1)?.[1]).toBe(22);

    await go('dashboard');
    await hand.tapAgain(buttonIn(await scrollToWidget(page, 'au-audio-widget'), 'Music'), 100);
    await expect.poll(() => app.operations(MUSIC)).toEqual([['switchOff'], ['switchOn']]);

    await go(`dashboard(detail:camera-gallery/${CAMERA}/${GARDEN}/ALL_TYPES)`);
    await hand.tap(page.locator('ca-gallery .grid button').nth(2));
    await hand.tapAgain(buttonIn(page, 'Older'), 150);
    // `nth(2)` opens the third picture, and two steps to older ones lead to the fifth. If one tap
    // were lost, the address would stop at the fourth.
    await page.waitForURL(/garden-5\//);

    await go('navigation');
    for (const name of ['Ground floor', 'Kitchen']) await hand.tap(buttonIn(page, name));
    await page.waitForURL(/kitchen/);
    await hand.tapAgain(buttonIn(page.locator('.master'), 'Back'), 150);
    await page.waitForURL(/navigation$/);
  });
});
