/*
 * Checks commands that address a whole floor, on phone and tablet, through the lights' tile and
 * through the thermostats' details. Both tests compare the complete list of operations the floor
 * received, so a missing, repeated or additional command fails them.
 */
import { PHONE_AND_TABLET } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const FLOOR = 'fim:group:ground-floor';
const SHELF = 'fim:device:ground-floor.living-room.bookshelf';

describe('commands to a whole floor', () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)(
    'switch its lights with one command, and no tile jumps (%s)',
    async (_, size) => {
      const { page, hand } = await app.visit(size, { address: app.roomAddress(FLOOR) });
      const tile = page.locator('gc-all-lights button');
      const sheet = page.getByRole('dialog', { name: 'All lights' });
      const details = page.locator('gc-group-lights-details');
      // Finds the lamp's button only in the given state, so waiting for it also waits for the
      // state to change.
      const shelf = (pressed: boolean) =>
        details.getByRole('button', { name: 'Bookshelf', pressed });
      // The tiles' texts from top to bottom, compared before and after switching to show that none
      // has moved.
      const order = () => details.locator('tn-product-item-loader').allInnerTexts();

      await hand.press(tile);
      // The shelf must be off at first, or the later wait for `true` would prove nothing.
      await shelf(false).waitFor();
      const before = await order();
      await hand.tap(details.getByRole('button', { name: 'All on' }));
      await shelf(true).waitFor();
      expect(await order()).toEqual(before);

      await hand.tap(details.getByRole('button', { name: 'Close' }));
      // A tap on the tile opens the sheet, whereas the long press above opened the details.
      await hand.tap(tile);
      await hand.tap(sheet.getByRole('button', { name: 'All off' }));
      await expect.poll(() => app.home.get(SHELF).properties['isOn']).toBe(false);
      await tile.locator('.buttonOff').waitFor();
      expect(app.operations(FLOOR)).toEqual([['switchOn'], ['switchOff']]);
      // The lamp did change, yet it got no command of its own: the floor's command alone switched
      // it.
      expect(app.operations(SHELF)).toEqual([]);
    },
  );

  it.each(PHONE_AND_TABLET)(
    'end its time programs and set its mode, and say so (%s)',
    async (_, size) => {
      const address = `dashboard(detail:group-command-details/${FLOOR}/4)`;
      const { page, hand } = await app.visit(size, { address });
      const details = page.locator('gc-group-thermostats-details');
      // Taps the named buttons one after another, since each may only appear through the one
      // before.
      const tap = async (...names: string[]) => {
        for (const name of names) await hand.tap(buttonIn(details, name));
      };

      // A tap outside the open list of modes only closes it, even on the menu button
      await tap('Mode');
      await details.locator('.is-open').waitFor();
      await hand.tap({ x: 30, y: 30 });
      // The list must be gone before `Mode` is tapped again, as that tap has to open it anew.
      await details.locator('.is-open').waitFor({ state: 'detached' });

      await tap('Program off', 'Mode', 'Economy');
      await details.getByText('Command sent').waitFor();
      await expect
        .poll(() => app.operations(FLOOR))
        .toEqual([['deactivateThermostatProgram'], ['switchToOperatingMode', 'ECONOMY']]);
    },
  );
});
