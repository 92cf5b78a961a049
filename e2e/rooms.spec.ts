/*
 * Covers what a user can do with a room: change the order, choose an icon or a picture, and watch
 * it being deleted. The tests act through the app's page and then read the demo box directly, so
 * they show that a change was stored and not just drawn. The tests for icons and pictures rely on
 * the itemData of the bedroom, which holds its image and the id of its picture.
 */
import { removeItem } from '../demo/controls/controls';
import { PHONE, PHONE_AND_TABLET, TABLET } from './app';
import { testApp } from './test-app';

const UPSTAIRS = 'fim:group:upstairs';
const BEDROOM = 'fim:group:upstairs.bedroom';

describe('rooms', () => {
  const app = testApp();
  const address = () => app.roomAddress(UPSTAIRS);
  // Reads the box anew on each call, so it can be polled; a room without any data gives an empty
  // object.
  const data = () => (app.home.get(BEDROOM).properties['itemData'] ?? {}) as Record<string, string>;
  // Finds the files on the box that belong to the bedroom, which shows whether a replaced picture
  // was removed.
  const pictures = () =>
    [...app.demo.boxes[0].files.keys()].filter(
      (id) => app.home.find(id)?.properties['associatedItemUID'] === BEDROOM,
    );

  it.each(PHONE_AND_TABLET)('are put in order (%s)', async (_, size) => {
    const { page, hand } = await app.visit(size, { address: address() });
    const tiles = () => page.locator('na-group-item span').allTextContents();
    await page.locator('na-group-item span').first().waitFor();
    const [first, second, third, ...rest] = await tiles();
    await hand.tap(page.getByRole('button', { name: 'Change the order' }));

    const handles = page.locator('na-edit-group-order .handle');
    // The drop point is near the lower end of the second handle, so the first room lands below it:
    // 1, 2, 3 becomes 2, 1, 3.
    await hand.drag(handles.nth(0), await hand.pointOn(handles.nth(1), 0.5, 0.9));
    await expect.poll(tiles).toEqual([second, first, third, ...rest]);
    // The keyboard moves the third row up by one, which turns 2, 1, 3 into 2, 3, 1.
    await handles.nth(2).press('ArrowUp');
    await hand.tap(page.getByRole('button', { name: 'Done' }));
    await expect.poll(tiles).toEqual([second, third, first, ...rest]);
    // Object() is needed because the in operator throws on plain values such as strings or null.
    // The drag and the key press must be stored as one operation each.
    const stores = () =>
      app.operations('fim:users:settings:ana').filter(([, data]) => 'groupsOrder' in Object(data));
    await expect.poll(stores).toHaveLength(2);
  });

  it('have their devices put in order by finger', async () => {
    const { page, hand } = await app.visit(PHONE, { address: app.roomAddress(BEDROOM) });
    await hand.tap(page.getByRole('button', { name: 'Change the order' }));
    const rows = page.locator('na-edit-group-order tn-reorder-item');
    const handles = rows.locator('.handle');
    await handles.nth(1).waitFor();
    // Remembers the name of the second device, which has to be the first tile after the drag.
    const second = await rows.nth(1).locator('span.label').last().innerText();
    await hand.drag(handles.nth(0), await hand.pointOn(handles.nth(1), 0.5, 0.9));
    await hand.tap(page.getByRole('button', { name: 'Done' }));
    const tiles = page.locator('na-navigation-detail tn-product-item-loader');
    await expect.poll(() => tiles.first().innerText()).toContain(second);
  });

  it.each(PHONE_AND_TABLET)('say so when they are deleted under the user (%s)', async (_, size) => {
    const { page, hand } = await app.visit(size, { address: app.roomAddress(BEDROOM) });
    const room = page.locator('na-navigation-detail:visible');
    // Opens the sheet with the commands for all lights, since this sheet has to disappear together
    // with its room.
    await hand.press(room.locator('gc-all-lights button'));
    await page.getByRole('button', { name: 'All on' }).waitFor();

    // Deletes the room on the box itself, as if somebody else had done it while the page is open.
    removeItem(app.home, BEDROOM);
    await page.locator('gd-group-command-details').waitFor({ state: 'detached' });
    await room.getByText('This room no longer exists.').waitFor();
    expect(await room.locator('tn-product-item-loader').count()).toBe(0);
    await hand.tap(room.getByRole('button', { name: 'Back' }));
    await room.locator('na-group-item').first().waitFor();
  });

  it.each([
    ['phone', PHONE],
    ['desktop', TABLET],
    ['browser', TABLET],
  ] as const)('get an icon, a picture of the gallery, and photos (%s)', async (as, size) => {
    const { page, hand } = await app.visit(size, {
      as,
      address: address(),
      permissions: ['camera'],
    });
    const tile = page
      .locator('na-group-item')
      .getByRole('button', { name: 'Bedroom', exact: true });
    const button = (name: string | RegExp) => page.getByRole('button', { name });
    const from = async (source: RegExp) => {
      // The menu of the previous round may still be closing, and it would cover the tile or offer
      // its old buttons.
      await page.locator('tn-background-selector').waitFor({ state: 'detached' });
      await hand.press(tile);
      await hand.tap(button(source));
    };
    const fromFile = async (source: RegExp, file = 'theme/multicolour/theme.jpg') => {
      // Waiting for the file chooser begins before the tap that opens it, or the event could be
      // missed.
      const [chooser] = await Promise.all([page.waitForEvent('filechooser'), from(source)]);
      await chooser.setFiles(file);
    };
    /** Expects the new picture on the tile, and no other file of the room on the box. */
    const changesPicture = async (choose: () => Promise<void>) => {
      const before = data()['backgroundResourceId'];
      await choose();
      await expect.poll(() => data()['backgroundResourceId']).not.toBe(before);
      const id = data()['backgroundResourceId'];
      // The address of the picture must end with the new id, so the old picture can't satisfy the
      // check. An image that isn't loaded has a width of 0, so the expected 100 also proves that
      // the file arrives.
      const picture = tile.locator(`img[src$="${id}"]`);
      await expect
        .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
        .toBe(100);
      // Exactly one file may remain, so the former picture has to be deleted from the box too.
      await expect.poll(pictures).toEqual([id]);
    };

    await from(/Choose an icon/);
    await hand.tap(button('Music room'));
    await tile.locator('.tn-icon-room-music').waitFor();

    // A failed upload changes nothing
    const before = data();
    // The fault works once, so the uploads further down reach the box again.
    app.demo.faults.add({ path: '/resources/upload', status: 500, times: 1 });
    await fromFile(/your own photos/);
    await page.locator('ion-toast').waitFor({ state: 'attached' });
    expect(data()).toEqual(before);

    // The same for a file that is no picture, which a phone's photo library never returns
    if (as !== 'phone') {
      // The message of the failed upload has to go first, or it would be taken for the one about
      // the wrong file.
      await page.locator('ion-toast').waitFor({ state: 'detached' });
      await fromFile(/your own photos/, 'package.json');
      await page.locator('ion-toast').waitFor({ state: 'attached' });
      expect(data()).toEqual(before);
    }

    await changesPicture(async () => {
      await from(/Choose a picture from the app’s gallery/);
      await hand.tap(button('Picture 5'));
    });
    await changesPicture(() => fromFile(/your own photos/));
    await changesPicture(async () => {
      // The phone hands over its photo through a file chooser. The others show a camera page,
      // whose button is tapped only once it is enabled.
      if (as === 'phone') return fromFile(/Take a photo/);
      await from(/Take a photo/);
      await hand.tap(button('Take and save').and(page.locator(':enabled')));
    });
  });

  it('get an icon from a slow box, which closes no page opened meanwhile', async () => {
    const menu = `group-custom-icon-menu/${BEDROOM}`;
    const { page, hand, go } = await app.visit(PHONE, { address: `dashboard(settings:${menu})` });
    // The answer comes a second late, which leaves time to open another page in between.
    app.demo.faults.add({ path: '/updateItemData', delay: 1000 });
    await hand.tap(page.getByRole('button', { name: 'Music room' }));
    await go(app.deviceAddress('fim:device:garden.gate'));
    await expect.poll(data).toMatchObject({ image: expect.stringContaining('music') });
    // After the icon is stored, the menu gets another half second in which it could wrongly close
    // the device's page.
    await page.waitForTimeout(500);
    expect(page.url()).toContain('device-details');
  });
});
