/*
 * Sends notifications into the demo home and follows them through the app: as notices over the
 * page, as details, in the journal and as pushes. What the user does is checked twice, by what the
 * page shows and by the operations the box has recorded for `ADMIN`. `open` and `sockets`
 * establish the starting point: the user's settings have loaded and the expected number of sockets
 * is connected before a test sends anything. Several tests then drop the sockets or delay answers,
 * to see what an app does that has missed an event.
 */
import { ViewportSize } from 'playwright-core';
import { Properties } from '../demo/box/home';
import { ANA, USERS } from '../demo/box/users';
import { sendNotification } from '../demo/rules/notifications';
import { PHONE, PHONE_AND_TABLET, TABLET, Visit, logIn } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const ADMIN = 'fim:notifications:NotificationAdmin';

describe('notifications', () => {
  const app = testApp();
  const send = (fields: Properties) => sendNotification(app.home, fields);
  // Starts a new polling assertion at each call; it does nothing until a matcher such as
  // `.toBe(2)` is awaited. Tests wait on it before `send`, because a browser without a socket
  // would miss the event.
  const sockets = () => expect.poll(() => app.demo.boxes[0].sockets.clients.size);

  /** Waits for the user's settings, since no notification is shown before. */
  const open = async (size: ViewportSize, user = ANA) => {
    const visit = await app.visit(size, { address: 'notifications', user });
    await visit.page.getByText('The laundry is done.').waitFor();
    await visit.page.locator('not-notification').waitFor({ state: 'attached' });
    return visit;
  };

  it('takes the answer to a question, which closes in a second browser too', async () => {
    const phone = await open(PHONE);
    const tablet = await open(TABLET, USERS[0]);
    await sockets().toBe(2);

    const id = send({ title: 'Open the gate?', acknowledgmentType: 'WAIT_YES_NO' });
    await tablet.page.locator('not-notice').waitFor();
    await phone.hand.tap(phone.page.getByRole('button', { name: 'No', exact: true }));
    await phone.page.getByText('answered: No').waitFor();
    expect(app.operations(ADMIN)).toEqual([['acknowledgeNotification', id, false]]);
    await tablet.page.locator('not-notice').getByText('question answered: No').waitFor();
    await tablet.page.locator('not-notice').waitFor({ state: 'detached', timeout: 4000 }); // before it expires
  });

  it('accept no second answer from a user whose app has missed the first', async () => {
    const phone = await open(PHONE);
    const tablet = await open(TABLET, USERS[0]);
    await sockets().toBe(2);
    const id = send({ title: 'Open the gate?', acknowledgmentType: 'WAIT_YES_NO' });
    const notice = (visit: Visit) => visit.page.locator('not-notice');
    const details = (visit: Visit) => visit.page.locator('not-notification-details');
    await tablet.hand.tap(notice(tablet).getByText('Open the gate?'));
    await buttonIn(details(tablet), 'Yes').waitFor();

    app.demo.faults.add({ path: '/system/http/login', delay: 60_000 }); // prevents new sockets
    app.demo.faults.add({ path: '/acknowledgeNotification', delay: 500 });
    // Dropped after both faults are in place, so that no reconnect slips in before the delay. From
    // here on, neither browser hears through a socket what the other has answered.
    app.demo.boxes[0].dropSockets();
    await phone.hand.tap(buttonIn(notice(phone), 'No'));
    // The first answer is still under way for 500 ms. `force` skips Playwright's actionability
    // checks, so the tap is dispatched even if the button is already disabled or covered.
    await buttonIn(details(phone), 'Yes').tap({ force: true });
    await details(phone).getByText('answered: No').waitFor();
    await tablet.hand.tap(buttonIn(details(tablet), 'Yes'));
    await details(tablet).getByText('answered: No').waitFor();
    // Three answers were tapped: No on the phone, then Yes on the phone and Yes on the tablet.
    // Just the first may reach the box, hence a single entry with `false`.
    expect(app.operations(ADMIN).filter(([name]) => name.startsWith('ack'))).toEqual([
      ['acknowledgeNotification', id, false],
    ]);
  });

  it('take no tap that was meant for the question before, or for what they cover', async () => {
    const { page, hand } = await open(PHONE);
    await sockets().toBe(1);
    const ask = (title: string) => send({ title, acknowledgmentType: 'WAIT_YES_NO' });
    const yes = buttonIn(page.locator('not-notice'), 'Yes');
    ask('Turn the heating down?');
    // This point is measured while the first question is shown, and looked up again at the moment
    // the second question takes its place.
    const at = await hand.pointOn(yes);
    // The observer has to be installed before the second question is sent, or the change of text
    // could pass unseen. A handle keeps the pending result in the browser until it is asked for
    // below.
    const isUnderFinger = await page.evaluateHandle(({ x, y }) => {
      const notice = document.querySelector('not-notice')!;
      const next = new Promise<boolean>((resolve) => {
        // A promise keeps its first result, so later changes of the text can't alter the answer:
        // it tells whether the notice lay under the finger just when the new question appeared.
        const look = () =>
          notice.textContent.includes('gate') &&
          resolve(notice.contains(document.elementFromPoint(x, y)));
        // Without `childList`, just edits of existing text nodes are reported. If the notice came
        // to replace its nodes instead, `next` would stay pending.
        new MutationObserver(look).observe(notice, { subtree: true, characterData: true });
      });
      // Wrapped in an object because `evaluateHandle` awaits a promise that is returned directly.
      // That would block here, before the second question has been sent.
      return { next };
    }, at);
    const id = ask('Open the gate?');
    expect(await isUnderFinger.evaluate(({ next }) => next)).toBe(false);
    // The block on taps has to be temporary: the same button must soon answer the second question,
    // and the first one must have received no answer.
    await hand.tap(yes);
    await expect.poll(() => app.operations(ADMIN)).toEqual([['acknowledgeNotification', id, true]]);
  });

  it.each(PHONE_AND_TABLET)(
    'leave the journal where it was after a lost socket (%s)',
    async (_, size) => {
      const { page } = await app.visit(size, { address: 'notifications' });
      await sockets().toBe(1);
      const now = Date.now();
      for (let i = 0; i < 30; i++) {
        // Times that differ by a millisecond give the notes a definite order, with note 29 as the
        // newest.
        send({ title: `Note ${i}`, type: 'SYSTEM', itemTimestamp: now + i });
      }
      const list = page.locator('.master .tn-scroll');
      const top = () => list.evaluate((it) => it.scrollTop);
      await page.getByText('Note 29').waitFor();
      await list.evaluate((it) => (it.scrollTop = 300));
      const places: number[] = [];
      // Collects the scroll positions in the test process as they occur. The event for the
      // starting position of 300 may still arrive here, which does no harm, since the check below
      // looks for places under 300.
      await page.exposeFunction('noteTop', (place: number) => places.push(place));
      await list.evaluate((it) => {
        it.addEventListener('scroll', () =>
          (window as unknown as { noteTop(top: number): void }).noteTop(it.scrollTop),
        );
      });
      app.demo.boxes[0].dropSockets();
      // Dated 1,000,000 ms back, almost 17 minutes, so it is older than the thirty notes and
      // doesn't count as the newest. It is sent while the sockets are down, so the app has to
      // learn of it by loading the journal again.
      send({ title: 'Unheard', type: 'SYSTEM', itemTimestamp: Date.now() - 1e6 });
      await sockets().toBe(1);
      // The visit causes the first request and the reconnect the second. Checking the position
      // before the second one would prove nothing about the reload.
      await expect
        .poll(
          () => app.demo.log.entries.filter(({ path }) => path.includes('allNotifications')).length,
        )
        .toBe(2);
      await page.waitForTimeout(300);
      // The final position alone would not reveal a jump to the top and back: places of 300, 0,
      // 300 end correctly but leave `[0]` in the filtered list.
      expect([await top(), places.filter((place) => place < 300)]).toEqual([300, []]);
    },
  );

  it.each(PHONE_AND_TABLET)('are paged, read and deleted in the journal (%s)', async (_, size) => {
    // Emptied before the visit, so that the counts below concern just the 45 notes sent here.
    app.home.get(ADMIN).properties['allNotifications'] = {};
    const { page, hand } = await app.visit(size, { address: 'notifications' });
    const button = (name: string) => buttonIn(page, name);
    // The dot ends the number, so that `Note 4.` doesn't match the row of note 44. The titles sent
    // below have no dot, so the text of the row must supply it.
    const row = (number: number) => page.locator('li', { hasText: `Note ${number}.` });
    await page.locator('not-notification-journal .tn-empty').waitFor();
    await sockets().toBe(1);
    const ids = Array.from({ length: 45 }, (_, i) =>
      send({
        title: `Note ${i}`,
        message: 'Hi',
        type: 'SYSTEM',
        itemTimestamp: Date.now() + i * 1000,
      }),
    );
    await row(44).waitFor();
    // The oldest note is not in the DOM yet, which shows that the journal loads in pages.
    expect(await row(0).count()).toBe(0);

    await hand.swipe(row(44), 'left');
    await hand.tap(row(44).getByRole('button', { name: 'Mark as read' }));
    await hand.swipe(row(43), 'left');
    await hand.tap(row(43).getByRole('button', { name: 'Delete' }));
    await row(43).waitFor({ state: 'detached' });

    await hand.press(row(41));
    await hand.tap(row(42));
    await hand.tap(button('Delete'));
    await hand.tap(page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }));
    await row(42).waitFor({ state: 'detached' });
    // A dialog that is still closing could take the tap meant for row 44.
    await page.getByRole('alertdialog').waitFor({ state: 'detached' });

    await hand.tap(row(44));
    await hand.tap(
      page.locator('not-notification-details').getByRole('button', { name: 'Delete' }),
    );
    await hand.tap(button('OK'));
    await page.locator('not-notification-details').waitFor({ state: 'detached' });
    // Note 41 was selected before note 42, yet the ids are expected with 42 first, which is the
    // order of the list. Calls starting with `get` are left out, as they just read.
    expect(app.operations(ADMIN).filter(([name]) => !name.startsWith('get'))).toEqual([
      ['readNotification', ids[44], true],
      ['remove', ids[43]],
      ['removeByIds', [ids[42], ids[41]]],
      ['remove', ids[44]],
    ]);

    if (hand.isFinger) {
      await page.getByRole('alertdialog').waitFor({ state: 'detached' });
      await hand.swipe(row(36), 'up', 200); // the list still scrolls, although its rows can be swiped sideways
      await expect
        .poll(() => page.locator('.master .tn-scroll').evaluate((it) => it.scrollTop))
        .toBeGreaterThan(0);
    }
    // Each attempt scrolls to the last row, which makes the list load its next page. Of the 45
    // notes, 41 to 44 were deleted, so 41 remain.
    await expect
      .poll(async () => {
        await page.locator('.master li').last().scrollIntoViewIfNeeded();
        return page.locator('.master li').count();
      })
      .toBe(41);
  });

  it('are dated in the format of the user', async () => {
    const { itemData } = app.home.get('fim:users:settings:ana').properties;
    app.change('fim:users:settings:ana', {
      itemData: { ...(itemData as object), dateFormat: 'MM-DD-YYYY' },
    });
    // Months count from 0, so this is noon on the 5th of March. Day and month differ, so a
    // day-first format would show as 05-03 and fail. The time is local to the test process, so the
    // browser must use the same time zone for 12:00 to appear.
    const id = send({ title: 'Old', itemTimestamp: new Date(2024, 2, 5, 12).getTime() });
    const address = `notifications(detail:notification-details/${id})`;
    const { page } = await app.visit(PHONE, { address });
    await page.locator('not-notification-details').getByText('03-05-2024 12:00').waitFor();
  });

  it('reach a phone as pushes, also those of another box', async () => {
    const { hub, log, boxes } = app.demo;
    const { page, hand, go } = await app.visit(PHONE, { as: 'phone', user: USERS[0] });
    await expect.poll(() => hub.registrations.size).toBe(1);
    await sockets().toBe(1);
    send({ title: 'Post', message: 'A parcel has come.' });
    // Closes the notice inside the app, so that the details opened next come from the tapped push.
    await hand.tap(page.locator('not-notification').getByRole('button', { name: 'Close' }));
    hub.tapPush();
    await page.locator('not-notification-details').getByText('A parcel has come.').waitFor();
    const atHub = log.entries.filter(({ box }) => box === 'HUB');
    expect(atHub.map(({ method }) => method)).toEqual(['POST']);

    await go(`server-discovery/login/${boxes[1].serial}`);
    await page.getByText(boxes[1].name).first().waitFor();
    await logIn(page, USERS[0]);
    await expect.poll(() => hub.registrations.size).toBe(2);
    // `send` still writes to `app.home`, while the app is now logged in at `boxes[1]`, so the
    // message belongs to a box that is not being shown.
    send({ title: 'Cellar', message: 'There is water on the floor.', priority: 'HIGH' });
    await page.getByText('From HOMEBOX').waitFor();
    await hand.tap(page.getByRole('button', { name: 'Open on that box' }));
    await page.locator('not-notification-details').getByText('water on the floor').waitFor();
    // One registration for each box: returning to the first box must not add a third.
    expect(hub.registrations.size).toBe(2);
  });
});
