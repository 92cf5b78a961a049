/*
 * Checks the life of whatever appears above a page: the question for consent, messages about
 * refused commands, a choice inside the login page and the question before leaving. Refusals are
 * provoked by faults put into the demo box, whose status and code decide the message. Several
 * tests compare pixels, so they depend on the size of the phone they run on.
 */
import { Page } from 'playwright-core';
import { ANA } from '../demo/box/users';
import { PHONE, TABLET } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const SEQUENCE = 'fim:automation:Sequence:holiday-evening';

describe('messages and dialogs', () => {
  const app = testApp();

  // Sends the event that Cordova raises for the phone's Back button, which is separate from going
  // back in the browser's history.
  const pressBack = (page: Page) =>
    page.evaluate(() => void document.dispatchEvent(new Event('backbutton')));

  it('ask for consent at every start until there is an answer', async () => {
    const page = await app.open('/', TABLET, { asksConsent: true });
    const question = page.locator('.user-consent-tracking');
    const answer = (name: string) => question.getByRole('button', { name }).click();

    await question.waitFor();
    // A click beside the question must not count as an answer; the check further down proves that
    // it is still there.
    await page.mouse.click(5, 5);
    // Waiting starts before the click, or the popup could open unnoticed.
    const privacyNotice = page.waitForEvent('popup');
    await answer('Learn more');
    expect((await privacyNotice).url()).toContain('/app-privacy-notice');
    expect(await question.isVisible()).toBe(true);

    // Reading the notice is no answer either, so the question has to be back after this reload for
    // the next click to succeed.
    await page.reload();
    await answer('Decline');
    await question.waitFor({ state: 'detached' });
    await page.reload();
    await page.getByText('HOMEBOX').waitFor();
    // The count would be zero at once even if the question came late, so it gets half a second to
    // appear.
    await page.waitForTimeout(500);
    expect(await question.count()).toBe(0);
  });

  it('tell that the box has refused a command, until the user closes it', async () => {
    const page = await app.openHome(PHONE, ANA);
    app.demo.faults.add({ path: '/operations/switchO', status: 500, code: 50222 });
    await page.getByRole('button', { name: 'Path lights' }).click();
    const toast = page.locator('ion-toast');
    await toast.getByText('This command can’t be carried out.').waitFor();

    expect(await toast.locator('.toast-wrapper').boundingBox()).toEqual({
      x: 19.5,
      y: 734,
      width: 351,
      height: 100,
    });
    await toast.getByRole('button', { name: 'Close' }).click();
    await toast.waitFor({ state: 'detached' });
  });

  it('can all be read, and each appears once', async () => {
    const { page, hand } = await app.visit(PHONE);
    // Three refusals, but two different codes: the repeated one must not add a second message.
    // Each fault is used up by one tap, so the next tap meets its own code.
    for (const code of [50222, 50222, 1001]) {
      app.demo.faults.add({ path: '/operations/switchO', status: 500, code, times: 1 });
      await hand.tap(page.getByRole('button', { name: 'Path lights' }));
      await page.waitForTimeout(300);
    }
    const toasts = page.locator('ion-toast .toast-wrapper');
    const tops = () =>
      toasts.evaluateAll((all) => all.map((one) => one.getBoundingClientRect().top));
    // The second message sits 110 pixels higher than the first, which leaves a gap of 10 above a
    // message 100 pixels high.
    await expect.poll(tops).toEqual([734, 624]);
  });

  it('leave the buttons at the lower edge free, also on a page that opens meanwhile', async () => {
    const { page, go } = await app.visit(PHONE);
    app.demo.faults.add({ path: '/operations/switchO', status: 500, code: 50222 });
    await page.getByRole('button', { name: 'Path lights' }).click();
    const toast = page.locator('ion-toast .toast-wrapper');
    await toast.waitFor();
    await go(`sequence-list(detail:sequence-main/${SEQUENCE}/fim:group:root)`);
    const { y } = (await buttonIn(page, 'Done').boundingBox())!;
    await expect
      .poll(async () => {
        // Compares the lower edge of the message with the upper edge of the button, and polls
        // because the message may still have to move after the page has opened.
        const { y: top, height } = (await toast.boundingBox())!;
        return top + height;
      })
      .toBeLessThan(y);
  });

  it('close before the page that opened them', async () => {
    const page = await app.open('/#/server-discovery/list', PHONE);
    await page.getByText('HOMEBOX').click();
    await page.getByRole('button', { name: 'Log in' }).click();
    const choice = page.getByText('Choose a language');
    const terms = page.getByRole('button', { name: 'terms of use' });

    await terms.click();
    await choice.waitFor();
    // The choice is closed in two ways, by the Back button and by the browser's history.
    await pressBack(page);
    await choice.waitFor({ state: 'detached' });
    await terms.click();
    await choice.waitFor();
    // One step back must both close the choice and return to the list of boxes.
    await page.goBack();
    await choice.waitFor({ state: 'detached' });
    await page.getByRole('heading', { name: 'Choose your box' }).waitFor();
  });

  it('ask before the app is left, and Back closes that question', async () => {
    const page = await app.openHome(PHONE, ANA);
    const question = page.getByText('Do you want to leave the app?');
    await pressBack(page);
    await question.waitFor();
    await pressBack(page);
    await question.waitFor({ state: 'detached' });

    await pressBack(page);
    // Names match as part of a text by default, so exact keeps other buttons that contain these
    // letters out.
    await page.getByRole('button', { name: 'OK', exact: true }).click();
    await page.getByText('The app is closed.').waitFor();
  });
});
