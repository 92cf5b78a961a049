/*
 * Takes sequences through their whole life in the editor: creating, placing in rooms, playing,
 * editing and deleting. Beside the stored properties it watches the operations sent to the
 * sequence admin and to the root group, since much of what is checked here is that nothing gets
 * written. Delays and changes made behind the page's back create the awkward moments, such as a
 * slow box, an outdated copy on the phone or a covered editor. Fixed pauses stand where the
 * absence of a write has to be shown, as there is no event to wait for.
 */
import { ALARM_CODE } from '../demo/house/devices';
import { PHONE, PHONE_AND_TABLET, TABLET } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const ROOT = 'fim:group:root';
const HOLIDAY = 'fim:automation:Sequence:holiday-evening';
const editor = (id: string) => `sequence-list(detail:sequence-main/${id}/${ROOT})`;

describe('sequences', () => {
  const app = testApp();
  // Names of the operations sent to the sequence admin, in order. getScheduledDates is left out so
  // that it can't disturb the comparisons; an empty list then means that no other operation, such
  // as an update, was sent.
  const admin = () =>
    app
      .operations('fim:automation:SequenceAdmin')
      .map(([name]) => name)
      .filter((name) => name !== 'getScheduledDates');
  const types = (id: string, list: string) =>
    (app.home.get(id).properties[list] as { type: string }[]).map(({ type }) => type);

  it.each(PHONE_AND_TABLET)(
    'are made once, named, placed, played and deleted (%s)',
    async (_, size) => {
      const { page, hand } = await app.visit(size, { address: 'sequence-list' });
      // Covered pages can hold a button with the same name, so the last visible one is taken. It
      // is looked up at each call, as the pages change between taps.
      const button = (name: string | RegExp) =>
        buttonIn(page, name).filter({ visible: true }).last();
      const tap = async (name: string | RegExp) => {
        await button(name).scrollIntoViewIfNeeded();
        await hand.tap(button(name));
      };

      app.demo.faults.add({ path: 'createVestrobe', delay: 1500 });
      // The point is worked out once, so the second tap follows the first at the same spot without
      // waiting for the button again. With the creation held back for 1.5 s, it arrives before the
      // first sequence exists and must not make another.
      const create = await hand.pointOn(button('New sequence'), 0.5, 0.5);
      await hand.tap(create);
      await hand.tap(create);
      await page.getByLabel('Name').fill('Apéro');
      await tap('Add an action');
      await tap(/^Start another sequence/);
      await tap('Leaving home');
      await tap('Garden lights');
      await tap('Next');
      // Sequences made by the app end in 36 characters, unlike named ones such as holiday-evening.
      const made = [...app.home.all()].filter(({ id }) =>
        /^fim:automation:Sequence:.{36}$/.test(id),
      );
      expect(made).toHaveLength(1);
      const [{ id }] = made;
      // Leaving home was picked before Garden lights, so the single action must point to the
      // latter.
      await expect
        .poll(() => app.home.get(id).properties)
        .toMatchObject({
          itemName: 'Apéro',
          externalAccess: true,
          actions: [
            { configuration: { operation: 'PLAY', uid: 'fim:automation:Sequence:garden-lights' } },
          ],
        });

      // The new sequence is in this one room, so the removal has to be refused. Once it is in the
      // garden too, the same button works.
      await tap('Remove from Willow House');
      await page.getByText('must stay in at least one room').waitFor();
      // The message must be gone first, so that it can't be in the way of the taps that follow.
      await page.locator('ion-toast').waitFor({ state: 'detached' });
      await tap('Add to a room');
      await hand.tap(page.locator('ds-device-selector').getByRole('button', { name: 'Garden' }));
      await page.waitForURL(/GROUPS\/.*garden/);
      await tap('Next');
      await button('Remove from Garden').waitFor();
      await tap('Remove from Willow House');
      // There are two entries, not three: adding on creation and the later removal. The refused
      // attempt must not have reached the group.
      await expect
        .poll(() => app.operations(ROOT))
        .toEqual([
          ['addElement', id],
          ['removeElement', id],
        ]);
      await tap('Done');

      // While the editor is still there, the name could be found in it and not in the list, where
      // a tap plays the sequence.
      await page.locator('sq-sequence-main').waitFor({ state: 'detached' });
      await tap('Apéro');
      // The new sequence does nothing but start Garden lights, so the path lights show that the
      // chain worked through to the device.
      await expect
        .poll(() => app.home.get('fim:device:garden.path-lights').properties['isOn'])
        .toBe(true);

      await hand.press(button('Apéro'));
      await tap('Edit');
      await tap('Delete');
      await hand.tap(page.locator('ion-alert').getByRole('button', { name: 'Delete' }));
      await expect.poll(() => app.home.find(id)).toBeUndefined();
      await expect.poll(() => page.getByText('Apéro').count()).toBe(0);
      // Deleting must not send a further removal to the root group, which the sequence had already
      // left.
      expect(app.operations(ROOT)).toHaveLength(2);
    },
  );

  it('are not written when opened by their address while the box is slow', async () => {
    const { page, go } = await app.visit(PHONE);
    // The first visit runs at normal speed. The fault is set afterwards, so it is the reload that
    // has to open the editor while the items are missing.
    await go(editor(HOLIDAY));
    await page.getByLabel('Name').waitFor();
    app.demo.faults.add({ path: 'GET /m2m/fim/items?', delay: 10_000 });
    await page.reload();
    await page
      .getByRole('button', { name: 'Remove from Willow House' })
      .waitFor({ timeout: 60_000 });
    // The pause exceeds the delay of 10 s, so an answer to a second request would have arrived,
    // and a mistaken write would show in the lists below.
    await page.waitForTimeout(12_000); // long enough for another request
    expect(await page.locator('sq-sequence-main .link').count()).toBe(18);
    expect([admin(), app.operations(ROOT)]).toEqual([[], []]);
  }, 120_000);

  it('are not edited as the phone remembers them, which would undo what others have changed', async () => {
    const id = 'fim:automation:Sequence:leaving';
    const { page } = await app.visit(PHONE, { address: editor(id) });
    await page.getByLabel('Name').waitFor();
    await page.waitForTimeout(7000); // until the cache is stored on the phone
    const address = page.url();
    // Leaving the app cuts the page off from the home, so it can't learn of the change that
    // follows. What the phone has stored is then out of date.
    await page.goto('about:blank');
    const { actions } = app.home.get(HOLIDAY).properties;
    app.change(id, { actions });
    // The delay leaves time for the stored copy to be used first. The name must not become
    // editable on that basis, and fill waits until it is.
    app.demo.faults.add({ path: 'GET /m2m/fim/items?', delay: 5000 });
    await page.goto(address);
    await page.getByLabel('Name').fill('Off we go', { timeout: 60_000 });
    // Both must hold: the new name and the actions set from outside. An editor that saved its
    // remembered copy would bring the former actions back.
    await expect
      .poll(() => app.home.get(id).properties)
      .toMatchObject({ itemName: 'Off we go', actions });
  }, 120_000);

  it.each(PHONE_AND_TABLET)(
    'reach a protected device by its code, group players and take a threshold for dusk (%s)',
    async (_, size) => {
      const id = 'fim:automation:Sequence:leaving';
      const stored = () => app.home.get(id).properties;
      const { page, hand } = await app.visit(size, { address: editor(id) });
      // Taps the names one after another in the page on top. Covered pages and anything inside an
      // inert element are excluded, because they still contain matching controls that a user could
      // not reach.
      const tap = async (role: 'button' | 'radio' | 'checkbox', ...names: (string | RegExp)[]) => {
        for (const name of names) {
          const control = page
            .locator('.pane-page:not(.pane-page-covered)')
            .getByRole(role, { name, exact: true })
            .and(page.locator(':not([inert] *)'))
            .last();
          await control.scrollIntoViewIfNeeded();
          await hand.tap(control);
        }
      };

      await tap(
        'button',
        'Add an action',
        /^Control a device/,
        'Ground floor',
        'Hall',
        'Night alarm',
      );
      await page.waitForURL(/vestrobe/);
      // The code is spread into its single digits, which are tapped like any other button before
      // OK.
      await tap('button', ...ALARM_CODE, 'OK');
      await tap('radio', 'Arm');
      await tap(
        'button',
        'Next',
        'Add an action',
        /^Control a device/,
        'Ground floor',
        'Living room',
        'Music',
      );
      await tap('radio', 'Group with other players');
      await tap('checkbox', 'Radio');
      await tap('button', 'Next', 'Add a trigger', /^When a device/, 'Garden', 'Daylight');
      await tap('radio', 'Light level falls below');
      // The position on the slider is not the value that is stored: 10 ends up as a threshold of
      // '200'.
      await page.getByRole('slider').fill('10');
      await tap('button', 'Next');

      // toMatchObject still requires arrays of equal length, so there must be exactly four
      // actions, with the new ones behind the two that were there. The empty object accepts
      // whatever the first one is. The arguments stay '[]', so the code that was entered is not
      // among them, and the group lists the music player before the radio.
      await expect.poll(stored).toMatchObject({
        triggers: [{ configuration: { thresholdValue: '200' } }],
        actions: [
          {},
          { type: 'NOTIFICATION' },
          { configuration: { action: 'arm', arguments: '[]' } },
          { configuration: { sonosUIDList: expect.stringMatching(/music",".*radio"\]/) } },
        ],
      });
    },
  );

  it('can be left by the browser’s Back after a notification was deleted', async () => {
    const { page, hand, go } = await app.visit(PHONE, { address: 'sequence-list' });
    const id = 'fim:automation:Sequence:leaving';
    await go(editor(id));
    await hand.tap(page.locator('.notification .link'));
    await page.locator('sq-sequence-notification').waitFor();
    // The notification vanishes from outside while its page is open, and the page has to return to
    // the editor by itself. Two steps back must then end at the list and not at the deleted
    // notification.
    app.change(id, { actions: [] });
    await page.waitForURL(/sequence-main/);
    await page.goBack();
    await page.goBack();
    await page.waitForURL(/sequence-list$/);
  });

  it('are not judged by an editor that is covered', async () => {
    const { page, hand } = await app.visit(TABLET, {
      address: editor('fim:automation:Sequence:garden-lights'),
    });
    await page.getByRole('button', { name: 'Remove from Garden' }).waitFor();
    await hand.tap(page.getByRole('button', { name: 'Add a trigger' }));
    await page.getByText('At a time').waitFor();
    // The sequence loses a device while another page covers its editor. For 3 s nothing may be
    // written; once Back uncovers the editor, exactly one update is expected.
    app.home.remove('fim:device:garden.terrace');
    await page.waitForTimeout(3000);
    expect(admin()).toEqual([]);
    await page.goBack();
    await expect.poll(admin).toEqual(['update']);
  });

  it.each(PHONE_AND_TABLET)(
    'keep what others have made of them, until the user deletes it (%s)',
    async (_, size) => {
      const id = 'fim:automation:Sequence:garden-lights';
      const alarm = 'fim:device:ground-floor.hall.night-alarm';
      // The property also serves as the id, which keeps the two conditions apart and makes them
      // easy to compare later.
      const condition = (uid: string, property: string, operator: string, value: string) => ({
        id: property,
        type: 'DEVICE_CONDITION',
        configuration: { uid, property, operator, value },
      });
      const conditions = [
        condition(alarm, 'isArmed', '==', 'false'),
        condition('fim:device:garden.terrace', 'intensity', '==', '50'),
      ];
      app.change(id, { conditions });
      // Ana may no longer see the alarm. Its condition has to be shown as inaccessible, not taken
      // for one whose device is gone.
      app.change('fim:users:permission:manager', { restrictedItemsByRole: { Ana: [alarm] } });

      const { page, hand } = await app.visit(size, { address: editor(id) });
      await page.getByText('You have no access to this device').waitFor();
      await page.getByText('Brightness: is 50 %').waitFor();
      await page.waitForTimeout(2000);
      // Opening the editor and looking at both conditions must not have written anything.
      expect(admin()).toEqual([]);

      await hand.tap(page.locator('.conditions').getByRole('button', { name: 'Delete' }).last());
      await hand.tap(page.locator('ion-alert').getByRole('button', { name: 'Delete' }));
      // The last Delete belongs to the terrace. The condition on the alarm has to remain exactly
      // as it was, although this user can't read the device.
      await expect.poll(() => app.home.get(id).properties['conditions']).toEqual([conditions[0]]);
    },
  );

  it('lose only what is gone or deleted, and older ones are unfolded', async () => {
    const { page, hand, go } = await app.visit(TABLET, {
      address: editor('fim:automation:Sequence:fountain'),
    });
    // Opening the editor is enough to clean up this sequence, and the user is told so. All its
    // actions are dropped.
    await page.getByText('updated to match your home').waitFor();
    await expect.poll(() => types('fim:automation:Sequence:fountain', 'actions')).toEqual([]);

    await go(editor('fim:automation:Sequence:watering'));
    await expect
      .poll(() => types('fim:automation:Sequence:watering', 'conditions'))
      .toEqual(['DEVICE_CONDITION', 'DEVICE_CONDITION']);

    // Taken before the deletion, because types reads the state of the moment.
    const before = types(HOLIDAY, 'actions');
    const lamp = 'fim:device:ground-floor.living-room.ceiling-light';
    // The last segment picks an existing action of the sequence; without one, the same page would
    // be adding a new action.
    await go(`sequence-list(detail:sequence-options/${lamp}/${ROOT}/${HOLIDAY}/ACTION/lamp)`);
    await hand.tap(page.locator('sq-sequence-options').getByRole('button', { name: 'Delete' }));
    await hand.tap(page.locator('ion-alert').getByRole('button', { name: 'Delete' }));
    // The filter takes out any DEVICE_OPERATION, while the order of the rest must stay. A second
    // action of that type in this sequence would make the comparison fail, since one is deleted.
    await expect
      .poll(() => types(HOLIDAY, 'actions'))
      .toEqual(before.filter((type) => type !== 'DEVICE_OPERATION'));
  });
});
