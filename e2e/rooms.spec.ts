import { PHONE, PHONE_AND_TABLET, TABLET } from './app';
import { testApp } from './test-app';

const UPSTAIRS = 'fim:group:upstairs';
const BEDROOM = 'fim:group:upstairs.bedroom';

describe('rooms', () => {
  const app = testApp();
  const address = () => app.roomAddress(UPSTAIRS);
  const data = () => (app.home.get(BEDROOM).properties['itemData'] ?? {}) as Record<string, string>;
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
    await hand.drag(handles.nth(0), await hand.pointOn(handles.nth(1), 0.5, 0.9));
    await expect.poll(tiles).toEqual([second, first, third, ...rest]);
    await handles.nth(2).press('ArrowUp');
    await hand.tap(page.getByRole('button', { name: 'Done' }));
    await expect.poll(tiles).toEqual([second, third, first, ...rest]);
    const stores = () =>
      app.operations('fim:users:settings:ana').filter(([, data]) => 'groupsOrder' in Object(data));
    await expect.poll(stores).toHaveLength(2);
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
      await page.locator('tn-background-selector').waitFor({ state: 'detached' });
      await hand.press(tile);
      await hand.tap(button(source));
    };
    const fromFile = async (source: RegExp) => {
      const [chooser] = await Promise.all([page.waitForEvent('filechooser'), from(source)]);
      await chooser.setFiles('theme/multicolour/theme.jpg');
    };
    /** The tile shows the new picture, and the box keeps no other. */
    const changesPicture = async (choose: () => Promise<void>) => {
      const before = data()['backgroundResourceId'];
      await choose();
      await expect.poll(() => data()['backgroundResourceId']).not.toBe(before);
      const id = data()['backgroundResourceId'];
      const picture = tile.locator(`img[src$="${id}"]`);
      await expect
        .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
        .toBe(100);
      await expect.poll(pictures).toEqual([id]);
    };

    await from(/Choose an icon/);
    await hand.tap(button('Music room'));
    await tile.locator('.tn-icon-room-music').waitFor();

    // A failed upload takes nothing from the room
    const before = data();
    app.demo.faults.add({ path: '/resources/upload', status: 500, times: 1 });
    await fromFile(/your own photos/);
    await page.locator('ion-toast').waitFor({ state: 'attached' });
    expect(data()).toEqual(before);

    await changesPicture(async () => {
      await from(/Choose a picture from the app's gallery/);
      await hand.tap(button('Picture 5'));
    });
    await changesPicture(() => fromFile(/your own photos/));
    await changesPicture(async () => {
      if (as === 'phone') return fromFile(/Take a photo/);
      await from(/Take a photo/);
      await hand.tap(button('Take and save').and(page.locator(':enabled')));
    });
  });
});
