/*
 * Opens devices by their address or dashboard widget, operates them as a user would, and compares
 * the operations that the demo box has recorded with what the page shows. Faults that delay or
 * refuse an answer hold the moment between a tap and its result open long enough to be checked.
 * `app.change` sets states that the controls can't produce, such as an unknown `isOn`. The last
 * two tests concern the energy manager, which runs as an embedded page and exchanges tokens and a
 * wish to close with the app.
 */
import { PHONE, PHONE_AND_TABLET, TABLET } from './app';
import { buttonIn, scrollToWidget } from './locators';
import { testApp } from './test-app';

const MUSIC = 'fim:device:ground-floor.living-room.music';
const SCENE = 'fim:device:ground-floor.living-room.film-evening';
const EXTRACTOR = 'fim:device:basement.workshop.dust-extractor';
const MANAGER = 'fim:device:basement.utility-room.energy-manager';

describe('the other devices', () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)('music plays, changes volume and favourite (%s)', async (_, size) => {
    const { page, hand } = await app.visit(size, { address: app.deviceAddress(MUSIC) });
    const player = page.locator('au-detail');
    const tap = (name: string) => hand.tap(buttonIn(player, name));

    await tap('Pause');
    await tap('Next track');
    await player.getByText('Paper Lanterns').waitFor();
    await tap('Favourites');
    await tap('Morning radio');
    await tap('Mute');
    // The drag passes 40 on its way to 50, but a single `setVolume` with 50 is expected: the
    // places in between are not sent.
    await hand.drag(...(await hand.pointsOnDial(player.locator('tn-round-slider'), 25, 40, 50)));
    // Pause, next track, favourite, mute and volume make five; opening the list of favourites
    // sends nothing. Waiting here makes sure that the volume is recorded before the repeat mode.
    await expect.poll(() => app.operations(MUSIC)).toHaveLength(5);
    // On the phone, Repeat is in a popover that has to be opened first; on the tablet it is on the
    // page itself. The comparison is by identity, so the table must pass the `PHONE` object itself
    // and not a copy.
    if (size === PHONE) await tap('Play mode');
    await hand.tap(
      page
        .locator(size === PHONE ? 'ion-popover' : 'au-detail')
        .getByRole('button', { name: 'Repeat' }),
    );

    await expect
      .poll(() => app.operations(MUSIC))
      .toEqual([
        ['pause'],
        ['nextTrack'],
        ['playFavoriteById', '2'],
        ['setMute', true],
        ['setVolume', 50],
        ['setRepeatActive', true],
      ]);
  });

  it.each(PHONE_AND_TABLET)(
    'a value of each type is sent, a wrong one is not (%s)',
    async (_, size) => {
      const { page, hand, go } = await app.visit(size);
      // An earlier device's page may still be in the DOM, hidden, after moving to the next one.
      // The filter keeps the locator to the page in view.
      const detail = page.locator('gd-generic-device-detail').filter({ visible: true });
      const tap = (name: string) => hand.tap(detail.getByRole('button', { name }));
      const type = (text: string) => detail.getByRole('textbox').fill(text);
      const pick = async () => {
        await hand.tap(detail.locator('tn-wheel-picker .field'));
        await tap('OK');
      };
      // Returns a function, so that the table can hold the step until the device's page is open.
      // Enter is pressed while the field is invalid and must send nothing; a wrong value sent here
      // would show up as a second operation in the final check.
      const typeAfterWrong = (wrong: string, right: string) => async () => {
        await type(wrong);
        await detail.locator('[aria-invalid=true]').waitFor();
        await page.keyboard.press('Enter');
        await type(right);
      };
      // Each row holds a device, the way to enter a value and the form of the text that must be
      // sent. What is sent can differ from what is tapped: `1 (on)` goes out as `true`. What is
      // typed stays as it is: `12.50` keeps its last zero, while `12,5` with a comma is refused.
      const values = [
        ['upstairs.study.noticeboard', () => type('Gone out'), /^Gone out$/],
        ['upstairs.study.humidifier-target', typeAfterWrong('50x', '50'), /^50$/],
        ['basement.workshop.kiln-temperature', typeAfterWrong('12,5', '12.50'), /^12\.50$/],
        ['basement.workshop.do-not-disturb', () => tap('1 (on)'), /^true$/],
        ['basement.workshop.charging-time', pick, /^\d\d:\d\d:\d\d$/],
        ['basement.workshop.filter-change', pick, /^\d{4}\/\d\d\/\d\d$/],
      ] as const;

      for (const [name, enter, form] of values) {
        const id = `fim:device:${name}`;
        await go(app.deviceAddress(id));
        // The title proves that the page has changed to this device; without the wait, the value
        // could be entered on the page before.
        await detail
          .getByRole('heading', { name: String(app.home.get(id).properties['itemName']) })
          .waitFor();
        await enter();
        await hand.tap(detail.locator('.buttonSendEnabled'));
        await expect
          .poll(() => app.operations(id))
          .toEqual([['setValueAsString', expect.stringMatching(form)]]);
      }
    },
  );

  it('a scene tells that it was recorded, but not once the box has refused', async () => {
    const { page, hand } = await app.visit(PHONE, { address: app.deviceAddress(SCENE) });
    await hand.tap(
      page.locator('ks-knx-scene-detail').getByRole('button', { name: 'Film evening' }),
    );
    await page.getByText('Scene launched').waitFor();

    // The second of delay leaves time to see the message that the app shows before the box has
    // answered. The refusal then has to bring a toast and take that message away.
    app.demo.faults.add({ path: '/operations/recordScene', delay: 1000, status: 500, times: 1 });
    await hand.tap(page.getByRole('button', { name: 'Record' }));
    await page.getByText('Scene recorded').waitFor();
    await page.locator('ion-toast').waitFor();
    expect(await page.getByText('Scene recorded').count()).toBe(0);
  });

  it('one tap sends a web request, a pulse or a switching, and the page tells of it', async () => {
    const { page, hand, go } = await app.visit(PHONE);
    const taps = [
      ['garden.water-the-beds', 'Water the beds', 'doRequest', 'Sent'],
      ['garden.gate', 'Gate', 'switchOn', 'Done'],
      ['basement.workshop.dust-extractor', 'Dust extractor', 'switchOn', 'Running'],
    ];
    for (const [place, name, operation, text] of taps) {
      const id = `fim:device:${place}`;
      await go(app.deviceAddress(id));
      const detail = page.locator('dd-device-details');
      await hand.tap(detail.getByRole('button', { name }));
      await detail.getByText(text, { exact: true }).waitFor();
      // The inner array holds just the name, so the operation must be called once and without
      // arguments.
      await expect.poll(() => app.operations(id)).toEqual([[operation]]);
    }
  });

  it("a value's widget shows the new value only once the box reports it", async () => {
    const { page, hand } = await app.visit(PHONE);
    const widget = await scrollToWidget(page, 'gd-generic-device-widget');
    await hand.tap(widget.getByRole('button', { name: 'Edit' }));
    await widget.getByRole('textbox').fill('50');
    // Holds the box's answer back for two seconds. In that time `Value sent` must appear while the
    // current value is still 45. That value is read once, without polling, so a much shorter delay
    // would make the test unreliable.
    app.demo.faults.add({ path: '/operations/setValueAsString', delay: 2000, times: 1 });
    await hand.tap(widget.getByRole('button', { name: 'Send' }));

    await widget.getByText('Value sent').waitFor();
    expect(await widget.locator('gd-current-value').innerText()).toContain('45');
    await widget.getByText('50').waitFor();
  });

  it('a switch and a player of unknown state are not shown as off', async () => {
    // Set before the visit, so the widgets get the unknown state from the start and have no
    // earlier value to fall back on.
    app.change(EXTRACTOR, { isOn: null });
    app.change(MUSIC, { isOn: null });
    const { page } = await app.visit(PHONE);
    const extractor = await scrollToWidget(page, 'of-generic-device-on-off-widget');
    await expect.poll(() => extractor.getByRole('status').textContent()).toBe('--');
    const player = await scrollToWidget(page, 'au-audio-widget');
    await player.locator('.tn-icon-interface-help.icon-disable').waitFor();
  });

  it('the energy manager asks for its credentials, and closes a silent page', async () => {
    const { urlMirel } = app.home.get(MANAGER).properties;
    app.change(MANAGER, { isUserCredentialsRequired: true, urlMirel: `${urlMirel}?silent` });
    const address = app.roomAddress('fim:group:basement.utility-room');
    const { page, hand } = await app.visit(PHONE, { address });
    await hand.tap(page.locator('mr-mirel-item button'));
    await page.locator('ion-toast').waitFor();
    // Without credentials, the tap has to end in the toast and must not open the device's page.
    expect(page.url()).not.toContain('device-details');

    app.change(MANAGER, { isUserCredentialsRequired: false });
    await page.locator('mr-mirel-item .unknown').waitFor({ state: 'detached' });
    await page.locator('mr-mirel-item button').click();
    await hand.tap(page.getByRole('button', { name: 'Open the energy manager' }));
    // The frame must first appear and then go without any tap, since the page with `?silent` never
    // reports to the app.
    await page.locator('mr-mirel-iframe iframe').waitFor();
    await page.locator('mr-mirel-iframe').waitFor({ state: 'detached' });
    await page.locator('ion-toast').waitFor();
  });

  it('the embedded page gets its tokens, and a foreign window gets nothing', async () => {
    const { page, hand } = await app.visit(TABLET, { address: app.deviceAddress(MANAGER) });
    const open = () => hand.tap(page.getByRole('button', { name: 'Open the energy manager' }));
    await open();
    // A frame locator is resolved anew at each use, so it still finds the frame after it has moved
    // to another address.
    const frame = page.frameLocator('mr-mirel-iframe iframe');
    await frame.getByText('Signed in, in en').waitFor();

    // Neither another window with the same origin nor the frame itself at another origin may get the tokens
    const address = String(app.home.get(MANAGER).properties['urlMirel']);
    // Gives a second frame in the app's document the same address as the real one, so the two
    // differ by their window and not by their origin.
    await page.evaluate((src) => {
      document.body.append(
        Object.assign(document.createElement('iframe'), { src, id: 'stranger' }),
      );
    }, address);
    await page.frameLocator('#stranger').getByText('Signing in').waitFor();
    await frame.getByRole('button', { name: 'Ask for a token' }).click();
    await expect.poll(() => frame.getByRole('listitem').count()).toBe(2);
    const wander = (to: string) =>
      frame.locator('body').evaluate((_, to) => location.assign(to), to);
    await wander(address.replace('//energy.', '//elsewhere.'));
    await frame.getByText('Signing in').waitFor();
    // This wish comes from the foreign origin and must be ignored. The steps below go on using the
    // same frame, and would fail if the app had closed it.
    await frame.getByRole('button', { name: 'Close this page' }).click();
    await wander(`${address}?silent`);
    await expect
      .poll(() => page.frames().some((each) => each.url().endsWith('?silent')))
      .toBe(true);
    expect(await page.frameLocator('#stranger').getByRole('listitem').count()).toBe(0);
    // The number stays at two: neither the second frame nor the moves to other addresses may make
    // the app call the manager again.
    expect(app.operations(MANAGER)).toHaveLength(2);

    // The same button now works, because the frame is back at the origin of the configured
    // address.
    await frame.getByRole('button', { name: 'Close this page' }).click();
    await page.locator('mr-mirel-iframe').waitFor({ state: 'detached' });

    // The new name is there to be waited for, as the changed address is not visible on the page.
    // An address with the `javascript:` scheme would run as a script if it became the source of a
    // frame, so the loading sign has to stay without any `iframe`.
    app.change(MANAGER, { urlMirel: 'javascript:alert(1)', itemName: 'Bad manager' });
    await page.getByRole('heading', { name: 'Bad manager' }).waitFor();
    await open();
    await page.locator('mr-mirel-iframe tn-loading').waitFor();
    expect(await page.locator('mr-mirel-iframe iframe').count()).toBe(0);
  });
});
