/*
 * Operates the heating pages like a user and compares the result with what the demo home holds or
 * which operations it received. Control runs both ways: gestures must reach the home, and changes
 * made directly in the home must appear on the open page. The steps within a test build on each
 * other, since a later expectation often includes what earlier taps have saved, so they can't be
 * reordered freely.
 */
import { removeItem } from '../demo/controls/controls';
import { PHONE, PHONE_AND_TABLET } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const LIVING = 'fim:device:ground-floor.living-room.living-room-heating';
const KITCHEN = 'fim:device:ground-floor.kitchen.kitchen-heating';
const CONTROL = 'fim:device:basement.utility-room.heating-control';
const TANK = 'fim:device:basement.utility-room.hot-water';
const FAN = 'fim:device:upstairs.bathroom.bathroom-fan';

describe('heating', () => {
  const app = testApp();
  // A function and not a value, so that each round of a poll reads the program as it is then.
  const programOf = (id: string) => app.home.get(id).properties['timeProgram'];

  it.each(PHONE_AND_TABLET)(
    'programs a week, copies a day and the week, and keeps it (%s)',
    async (_, size) => {
      const morning = { time: '06:30', mode: 'Comfort' };
      // Only Monday has times at first, so the Tuesday and Sunday expected later can come only
      // from the taps below.
      app.change(LIVING, {
        timeProgram: { monday: [morning, { time: '22:00', mode: 'Comfort' }] },
      });
      const { page, hand } = await app.visit(size, { address: app.deviceAddress(LIVING) });
      // A name such as OK or 22:00 can match several buttons when dialogs lie over a page. The
      // last one in the document is taken.
      const button = (name: string) => buttonIn(page, name).last();
      const tap = async (name: string) => {
        await button(name).scrollIntoViewIfNeeded();
        await hand.tap(button(name));
      };

      await tap('Time program');
      await hand.tap(page.getByRole('switch', { name: 'Follow the program' }));
      await page.getByRole('switch', { name: 'Follow the program', checked: true }).waitFor();
      await tap('Monday');
      await tap('22:00 Comfort');
      await tap('Sun');
      await tap('Economy');
      await tap('22:00');
      // The last field holds the minutes. One PageDown turns 22:00 into 22:10, and the wait for
      // the button 22:10 makes sure that Save doesn't come too early.
      await page.getByRole('spinbutton').last().press('PageDown');
      await tap('OK');
      await button('22:10').waitFor();
      await tap('Save');
      await page.getByText('Time changed.').waitFor();
      await tap('Close');

      await tap('Copy this day');
      await tap('Tue');
      await tap('OK');
      await page.getByText('Times copied.').waitFor();
      const night = { time: '22:10', mode: 'Economy' };
      // The edit changed the second entry and added Sunday to it, so Sunday has only `night`.
      // Tuesday is a copy of the whole Monday and has both entries.
      const week = { monday: [morning, night], tuesday: [morning, night], sunday: [night] };
      expect(programOf(LIVING)).toEqual(week);

      await page.reload();
      await button('Tuesday').waitFor();
      await tap('Copy to another thermostat');
      // `allInnerTexts` doesn't wait and would give an empty list before the choices are there.
      // The living room itself must not be among them, as it is the source of the copy.
      await page.getByRole('radio').first().waitFor();
      expect(await page.getByRole('radio').allInnerTexts()).toEqual([
        'Bedroom heating',
        'Kitchen heating',
      ]);
      await hand.tap(page.getByRole('radio', { name: 'Kitchen heating' }));
      await tap('OK');
      await page.getByText('Replace the program of Kitchen heating').waitFor();
      await tap('OK');
      await expect.poll(() => programOf(KITCHEN)).toEqual(week);

      await page.locator('ion-modal').waitFor({ state: 'detached' });
      await hand.swipe(button('Monday'), 'left');
      // A touch right after a fast swipe only ends the browser's scrolling
      await expect
        .poll(
          async () => {
            // The tap may be swallowed, so it is repeated every 500 ms until the question with
            // Delete appears. The button is checked first because it may already be gone after a
            // tap that worked.
            if (await button('Clear this day').isVisible()) await tap('Clear this day');
            return button('Delete').isVisible();
          },
          { interval: 500 },
        )
        .toBe(true);
      await tap('Delete');
      await page.locator('ion-alert').waitFor({ state: 'detached' });
      await tap('Tuesday');
      await hand.swipe(button('06:30 Comfort'), 'left');
      await tap('Remove 06:30');
      // Clearing leaves Monday as an empty list, not as a missing day. Tuesday loses only 06:30,
      // and Sunday stays as it was.
      await expect.poll(() => programOf(LIVING)).toEqual({ ...week, monday: [], tuesday: [night] });
    },
  );

  it('adds after a cancelled edit, calls no refusal a success, and sets the target of a mode', async () => {
    const morning = { time: '06:31', mode: 'Economy' };
    app.change(KITCHEN, { timeProgram: { monday: [morning] } });
    const { page, hand, go } = await app.visit(PHONE, { address: app.deviceAddress(KITCHEN) });
    const tap = (name: string) => hand.tap(buttonIn(page, name).last());

    await tap('Mode targets');
    await page.locator('th-mode-settings').waitFor();
    await tap('Economy');
    await page.locator('th-mode-settings').getByText('17°C').waitFor();
    await tap('Warmer');
    // The page showed 17°C, and one tap on Warmer must send 17.5 for this mode, in a single
    // operation.
    await expect
      .poll(() => app.operations(KITCHEN))
      .toEqual([['setDefaultTemperatureSetpoint', 'ECONOMY', 17.5]]);

    await go(app.deviceAddress(KITCHEN));
    await tap('Time program');
    await tap('Monday');
    await tap('06:31 Economy');
    await tap('Cancel');
    await tap('Add a time');
    app.allow(/^500 PUT .*updateTimeProgram/);
    // Only one request is refused, the one that the next Save sends.
    app.demo.faults.add({ path: '/operations/updateTimeProgram', status: 500, times: 1 });
    await tap('Save');
    await page.locator('ion-toast').first().waitFor();
    // `count` doesn't wait, so the message about the refusal must have appeared before the missing
    // success means anything.
    expect(await page.getByText('Time added.').count()).toBe(0);
    await page.getByRole('button', { name: '06:31 Economy' }).waitFor();

    // The device vanishes while its time program is open. The page must say so and no longer offer
    // to add times.
    removeItem(app.home, KITCHEN);
    await page.getByText('This device doesn’t exist any more.').first().waitFor();
    expect(await page.getByRole('button', { name: 'Add a time' }).count()).toBe(0);
  });

  it.each(PHONE_AND_TABLET)(
    'lets zones, hot water and fans follow the box, and sends one command a gesture (%s)',
    async (_, size) => {
      const { page, hand, go } = await app.visit(size, { address: app.deviceAddress(CONTROL) });
      const control = page.locator('ghc-detail');
      await hand.tap(control.getByRole('button', { name: 'Heating control' }));
      await control.getByText('Off', { exact: true }).waitFor();
      await hand.tap(control.getByRole('button', { name: 'Heating zones' }));
      const zones = () => page.locator('ghc-menu [role=listitem] b').allInnerTexts();
      // A zero is a reading and must be shown as such, unlike the dashes of a zone without a
      // temperature.
      await expect.poll(zones).toEqual(['20.8°C', '18.4°C', '--°C', '0°C']);
      // The new list has one zone in place of four, so the old rows must disappear and not just be
      // updated.
      app.change(CONTROL, {
        globalHeatingZones: [{ name: 'Attic', mode: 'COMFORT', temperature: 19, isActive: true }],
      });
      await expect.poll(zones).toEqual(['19°C']);

      await go(app.deviceAddress(TANK));
      app.change(TANK, { hotWaterMode: 'I' });
      await page
        .locator('hw-hot-water-detail')
        .getByRole('button', { name: 'Always on', pressed: true })
        .waitFor();

      await go(app.deviceAddress(FAN));
      const fan = page.locator('vn-ventilation-detail');
      app.change(FAN, { speed: 2 });
      await expect.poll(() => fan.getByRole('slider').inputValue()).toBe('2');
      // The drag passes 50 on its way from 66 to 33, but only the speed at its end may be sent,
      // which is 1.
      const [start, ...way] = await hand.pointsOnDial(fan.locator('tn-round-slider'), 66, 50, 33);
      await hand.drag(start, ...way);

      // The tank has no operations because its mode was changed in the home and not by a tap. The
      // same goes for the fan's speed 2, so only the drag is listed.
      await expect
        .poll(() => [CONTROL, TANK, FAN].map((id) => app.operations(id)))
        .toEqual([[['switchOff']], [], [['setSpeed', 1]]]);
    },
  );
});
