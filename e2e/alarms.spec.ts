/*
 * Operates the alarm screens of the built app against a simulated home and compares the result
 * with the properties of two alarm items there. Taps and keys go in through the page, the app
 * sends them to the simulated box, and `state` polls the item until the change has arrived. One
 * test enters right and wrong codes on both screen sizes and gathers addresses and console
 * messages to show that the code isn't among them. The other checks when an entered code has to be
 * entered again.
 */
import { Page } from 'playwright-core';
import { raiseAlert } from '../demo/rules/security';
import { PHONE_AND_TABLET, TABLET, setHidden } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const AREA = 'fim:device:ground-floor.hall.night-alarm';
const CENTRAL = 'fim:device:ground-floor.hall.alarm';

describe('alarms', () => {
  const app = testApp();
  const state = (id: string, name: string) => expect.poll(() => app.home.get(id).properties[name]);

  it.each(PHONE_AND_TABLET)('are armed and disarmed with their code (%s)', async (_, size) => {
    const code = '07319';
    for (const id of [AREA, CENTRAL]) app.change(id, { code });
    const { page, hand } = await app.visit(size, { address: 'my-alarms' });
    const leaked: string[] = [];
    page.on('framenavigated', (frame) => leaked.push(frame.url()));
    page.on('console', (message) => leaked.push(message.text()));
    const button = (name: string, within = 'body') => buttonIn(page.locator(within), name);
    const enter = async (digits: string) => {
      for (const key of [...digits, 'OK']) await hand.tap(button(key));
    };

    await hand.tap(button('Night alarm'));
    // 07 and 3 use up two attempts, so the right code goes in as the last one. Digits left over
    // from a refused attempt would turn it into 07307319.
    await enter('07');
    await page.getByText('2 attempts left').waitFor();
    await enter('3');
    await page.getByText('1 attempt left').waitFor();
    await enter(code);
    await state(AREA, 'isArmed').toBe(true);
    await page.locator('al-alarm-area-code').waitFor({ state: 'detached' });

    // The code typed for an alarm central also opens its menu; here it is typed on the keyboard
    await hand.tap(button('Alarm'));
    await page.getByText('Enter your code').waitFor();
    await page.keyboard.type(`${code}\n`);
    await hand.tap(button('Arm'));
    await state(CENTRAL, 'isArmedAggregate').toBe('FULLY_ARMED');
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    // The same for its page, opened from the widget
    await hand.tap(page.getByRole('button', { name: 'Widgets' }));
    raiseAlert(app.home, 'isFireAlarmRaised');
    await hand.press(page.getByText('Fire alarm'));
    await enter(code);
    await page.locator('.tn-alarm').getByText('Fire alarm').waitFor();
    await hand.tap(button('Alarm', '.tn-alarm'));
    await state(CENTRAL, 'isArmedAggregate').toBe('FULLY_DISARMED');
    await page.locator('.tn-alarm').waitFor({ state: 'detached' });
    await hand.tap(button('Zones'));
    await page.getByText('Doors and windows').waitFor();

    // The word boundaries find the code as a whole number, as in `code=07319`, but don't trip over
    // its digits inside a longer one, such as 1073195.
    expect(leaked.filter((line) => new RegExp(`\\b${code}\\b`).test(line))).toEqual([]);
  });

  it('forget a typed code when its page closes or the app is hidden', async () => {
    const address = app.roomAddress('fim:group:ground-floor.hall');
    const { page, hand } = await app.visit(TABLET, { address });
    const keypad = page.getByText('Enter your code');
    const enterCode = async () => {
      await keypad.waitFor();
      // Keys and buttons have to fill the same field: 123 from the keyboard and 4 from the screen
      // make 1234.
      await page.keyboard.type('123');
      await hand.tap(buttonIn(page, '4'));
      await page.keyboard.press('Enter');
    };

    await hand.press(buttonIn(page, 'Night alarm'));
    await enterCode();
    const areaPage = page.locator('al-alarm-area-details');
    await hand.tap(buttonIn(areaPage, 'Night alarm'));
    await state(AREA, 'isArmed').toBe(true);
    await hand.press(buttonIn(page, 'Hall light'));
    await areaPage.waitFor({ state: 'hidden' });
    await page.goBack();
    await enterCode();
    await hand.tap(buttonIn(areaPage, 'Night alarm'));
    await state(AREA, 'isArmed').toBe(false);

    // The second absence comes in the middle of an entry, after 123 but before Enter, and the
    // keypad has to be there after it too.
    await leaveAndReturn(page);
    await page.keyboard.type('123');
    await leaveAndReturn(page);
    await keypad.waitFor();
    await hand.tap(buttonIn(page, 'Close'));
    await keypad.waitFor({ state: 'detached' });

    await hand.tap(buttonIn(page, 'Alarm'));
    await enterCode();
    await buttonIn(page, 'Disarm').waitFor();
    await leaveAndReturn(page);
    await keypad.waitFor();
    await buttonIn(page, 'Disarm').waitFor({ state: 'detached' });
  });
});

/**
 * There is no pause between the two events, so hiding alone has to make the app forget the code,
 * not some time spent away.
 */
async function leaveAndReturn(page: Page): Promise<void> {
  await setHidden(page, true);
  await setHidden(page, false);
}
