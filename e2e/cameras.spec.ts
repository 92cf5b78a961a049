/*
 * Tests the camera pages against a simulated box and camera: the live picture, its controls, the
 * player and the gallery of recordings. The tests act through the page and then read the demo
 * server's log, which separates requests to the camera from operations sent to the box, while
 * `app.demo.faults` makes chosen requests fail or hang. The helpers judge a live picture by the
 * image's address and by requests that come or stay away. `expectNoSnapshots` empties the shared
 * log, so what a test needs from it has to be read before.
 */
import { Locator, Page } from 'playwright-core';
import { PHONE, PHONE_AND_TABLET, TABLET, setHidden } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const CAMERA = 'fim:device:garden.garden-camera';
const GALLERY = `dashboard(detail:camera-gallery/${CAMERA}/fim:group:garden/ALL_TYPES)`;

describe('cameras', () => {
  const app = testApp();

  // Questions such as `getImageURL` and calls starting with `wake` are left out, since they would
  // upset the exact lists expected below. `moveLeft` and `recordImage` stay.
  const commands = () => app.operations(CAMERA).filter(([name]) => !/^(get|wake)/.test(name));
  const snapshots = () => app.demo.log.entries.filter(({ box }) => box === 'camera');

  // Passes once the image has had two different blob addresses, because a picture that stands
  // still keeps one address however long it is polled. While an image is not loaded or is broken,
  // its `naturalWidth` is 0, so nothing is counted for it.
  async function expectNewPictures(picture: Locator): Promise<void> {
    const seen = new Set<string>();
    await expect
      .poll(async () => {
        const source = await picture.evaluate((i: HTMLImageElement) => i.naturalWidth && i.src);
        if (source && source.startsWith('blob:')) seen.add(source);
        return seen.size;
      })
      .toBeGreaterThan(1);
  }

  // The first second lets requests already under way finish, and only then is the log emptied and
  // watched for two seconds. Without that pause, a snapshot asked for just before the page was
  // covered would fail the check.
  async function expectNoSnapshots(page: Page): Promise<void> {
    await page.waitForTimeout(1000);
    app.demo.log.clear();
    await page.waitForTimeout(2000);
    expect(snapshots()).toEqual([]);
  }

  it.each([
    ['phone', PHONE],
    ['desktop', TABLET],
    ['browser', TABLET],
  ] as const)('shows all of them, with their own logins (%s)', async (as, size) => {
    const { page, hand } = await app.visit(size, { as, address: 'my-cameras' });
    const widgets = page.locator('ca-cameras ca-camera-widget');
    await expect
      .poll(() => widgets.locator('h2').allInnerTexts())
      .toEqual(['Front door', 'Garden camera']);
    for (const picture of [0, 1]) await expectNewPictures(widgets.nth(picture).locator('img'));
    // Each logged snapshot adds its login to the set, so the empty list expected in the browser
    // means that no snapshot was logged for the camera itself, although both pictures were renewed
    // there as well.
    const logins = new Set(snapshots().map(({ login }) => login));
    expect([...logins]).toEqual(as === 'browser' ? [] : ['viewer']);

    await hand.press(widgets.last().locator('.screen'));
    await buttonIn(page, 'Take a photo').waitFor();
  });

  it('on a phone: fails, recovers, turns, opens the player, and pauses when covered or hidden', async () => {
    const address = app.deviceAddress(CAMERA);
    const { page, hand } = await app.visit(PHONE, { as: 'phone', address });
    const screen = page.locator('ca-camera-live button.screen');
    await expectNewPictures(screen.locator('img'));
    app.demo.faults.add({ path: '/snapshot', status: 503 });
    await page.getByText('The camera isn’t answering').waitFor();
    app.demo.faults.clear();
    await expectNewPictures(screen.locator('img'));

    await hand.swipe(screen, 'left');
    await hand.swipe(screen, 'up');
    await hand.pinch(screen, 2);
    await expect.poll(commands).toEqual([
      ['moveLeft', 10],
      ['moveUp', 10],
      ['zoomIn', 1],
    ]);

    // `commands` reads the whole log, so the three commands from the gestures would otherwise
    // stand in front of those from the player.
    app.demo.log.clear();
    app.demo.faults.add({ path: 'getVideoURL', status: 500, times: 1 });
    await hand.tap(buttonIn(page, 'Live video'));
    await page.getByText('The live video can’t start.').waitFor();
    await hand.tap(buttonIn(page, 'Live video'));
    const player = page.getByRole('dialog', { name: 'Video player' });
    // Five buttons but four commands: the last one opens the recordings, which cover the live page
    // for the next check.
    for (const name of ['Zoom in', 'Zoom out', 'Photo', 'Record', 'Recordings']) {
      await hand.tap(buttonIn(player, name));
    }
    await expect.poll(commands).toEqual([
      ['zoomIn', 1],
      ['zoomOut', 1],
      ['recordImage', {}],
      ['recordVideo', {}],
    ]);

    await page.getByRole('heading', { name: 'Today' }).waitFor();
    await expectNoSnapshots(page);
    await page.goBack();
    await expectNewPictures(screen.locator('img'));

    await setHidden(page, true);
    await expectNoSnapshots(page);
    await setHidden(page, false);
    await expectNewPictures(screen.locator('img'));
  });

  it('on a phone: opens no player over what the user has opened meanwhile', async () => {
    const address = app.deviceAddress(CAMERA);
    const { page, hand } = await app.visit(PHONE, { as: 'phone', address });
    let answer!: () => void;
    app.demo.faults.add({
      path: 'getVideoURL',
      until: new Promise<void>((resolve) => (answer = resolve)),
    });
    await hand.tap(buttonIn(page, 'Live video'));
    await hand.tap(buttonIn(page, 'Recordings'));
    await page.locator('ca-gallery .grid button').first().waitFor();
    answer();
    await page.waitForTimeout(1000);
    expect(await page.getByRole('dialog', { name: 'Video player' }).count()).toBe(0);
    await page.goBack();
    await buttonIn(page, 'Live video').waitFor();
  });

  it('pauses below the options, and shows no old picture as a current one', async () => {
    const address = app.deviceAddress(CAMERA);
    const { page, hand } = await app.visit(PHONE, { as: 'phone', address });
    const picture = page.locator('ca-camera-live button.screen img');
    await expectNewPictures(picture);
    await hand.tap(buttonIn(page, 'Options'));
    await buttonIn(page, 'Favourite').waitFor();
    await expectNoSnapshots(page);

    app.demo.faults.add({ path: '/getImageURL', status: 500 });
    // Moves the page's clock an hour ahead while the live page is covered, so the picture taken
    // before is old when the user returns. The new clock still runs, because it adds to the real
    // one.
    await page.evaluate(() => {
      const now = Date.now;
      Date.now = () => now() + 3_600_000;
    });
    await page.goBack();
    await expect.poll(() => picture.getAttribute('src')).not.toMatch(/^blob:/);
    const silence = page.getByText('The camera isn’t answering');
    await silence.waitFor();
    app.demo.faults.clear();
    await expectNewPictures(picture);

    // This promise is never fulfilled, so the request hangs without an error, and the app has to
    // notice the silence by itself.
    app.demo.faults.add({ path: '/snapshot', until: new Promise(() => undefined) });
    await silence.waitFor();
    app.demo.faults.clear();
    app.demo.faults.add({ path: '/snapshot', page: true });
    // The message is already there from the step before, so it is looked at only after two
    // seconds, in which a wrongly accepted answer would have removed it.
    await page.waitForTimeout(2000);
    expect(await silence.isVisible()).toBe(true);
    app.demo.faults.clear();
    await expectNewPictures(picture);
  });

  it('on the desktop: shows pictures while the video stands still', async () => {
    const { page } = await app.visit(TABLET, { address: app.deviceAddress(CAMERA) });
    const screen = page.locator('ca-camera-live button.screen');
    const video = screen.locator('canvas');
    await video.waitFor();
    await page.waitForTimeout(1000);
    app.demo.faults.add({ path: 'STREAM' });
    await video.waitFor({ state: 'hidden' });
    await expectNewPictures(screen.locator('img'));
    app.demo.faults.clear();
    await video.waitFor();
  });

  it('on the desktop: keeps no closed page in memory', async () => {
    const { page, go } = await app.visit(TABLET);
    await go(app.deviceAddress(CAMERA));
    // No locators, which would keep the element in memory
    await page.waitForFunction(() => !!document.querySelector('ca-camera-live canvas'));
    // The test holds just a weak reference to the element, so it doesn't itself keep alive what it
    // expects to be freed. `deref` gives undefined once the element is collected.
    const live = await page.evaluateHandle(
      () => new WeakRef(document.querySelector('ca-camera-live')!),
    );
    await page.goBack();
    const isKept = () => page.requestGC().then(() => live.evaluate((live) => !!live.deref()));
    await expect.poll(isKept).toBe(false);
  });

  it('on the desktop: plays live, stops when left, and falls back to pictures', async () => {
    // In an address, `@`, `:` and `/` separate its parts, and `$&` in the replacement text of
    // `String.replace` stands for the match. A password inserted as it is could therefore be
    // changed on its way to the camera.
    app.change(CAMERA, { password: 'p@ss:/$&' });
    const address = app.deviceAddress(CAMERA);
    const { page, hand, go } = await app.visit(TABLET, { address });
    const screen = page.locator('ca-camera-live button.screen');
    await screen.locator('canvas').waitFor();
    const seen = new Set<string>();
    // A canvas has no address to compare, so screenshots are compared: `add` returns the set, and
    // its size grows with each one that differs. Four different ones are needed.
    await expect
      .poll(async () => seen.add((await screen.screenshot()).toString('base64')).size)
      .toBeGreaterThan(3);
    await hand.swipe(screen, 'right');
    await page.keyboard.press('ArrowDown');
    await page.mouse.wheel(0, 100);
    await expect.poll(commands).toEqual([
      ['moveRight', 10],
      ['moveDown', 10],
      ['zoomOut', 1],
    ]);

    await hand.tap(buttonIn(page, 'Recordings'));
    // A covered page has to stop its converter, so the count falls to 0 here, rises to 1 on the
    // way back and falls to 0 again on closing.
    await expect.poll(() => app.demo.converter.running.size).toBe(0);
    await page.goBack();
    await expect.poll(() => app.demo.converter.running.size).toBe(1);
    await hand.tap(buttonIn(page.locator('ca-camera-detail'), 'Close'));
    await expect.poll(() => app.demo.converter.running.size).toBe(0);

    await page.route('**/shell/converter/*', (route) => route.fulfill({ status: 500 }));
    await go(address);
    await expectNewPictures(screen.locator('img'));

    // The error message for a camera that doesn't answer is shown once
    await page.evaluate(() => {
      // Adds one exclamation mark to the body's `data-toasts` for each toast that appears, so a
      // single mark at the end means a single message.
      const { dataset } = document.body;
      document.addEventListener('ionToastWillPresent', () => (dataset['toasts'] += '!'));
      dataset['toasts'] = '';
    });
    const failures = () => snapshots().filter(({ status }) => status === 503).length;
    app.demo.faults.add({ path: '/snapshot', status: 503 });
    await expect.poll(failures).toBeGreaterThan(4);
    expect(await page.locator('body').getAttribute('data-toasts')).toBe('!');
  });

  it.each(PHONE_AND_TABLET)(
    'pages, filters, plays and deletes recordings (%s)',
    async (_, size) => {
      const { page, hand } = await app.visit(size, { address: GALLERY });
      const tiles = page.locator('ca-gallery:not(.pane-page-covered) .grid button');
      const viewer = page.locator('ca-camera-gallery-detail:not(.pane-page-covered)');
      const asked = (name: string) =>
        app.operations('fim:resources:admin').filter(([operation]) => operation === name);
      for (const count of [50, 100, 120]) {
        await expect.poll(() => tiles.count()).toBe(count);
        await tiles.last().scrollIntoViewIfNeeded();
      }
      await expect.poll(() => asked('getSortedResources').length).toBe(4);
      await hand.tap(buttonIn(page, 'Videos'));
      await expect.poll(() => tiles.count()).toBe(30);

      await hand.tap(tiles.first());
      const video = viewer.locator('video');
      const time = () => video.evaluate((video: HTMLVideoElement) => video.currentTime);
      await video.evaluate((video: HTMLVideoElement) => video.play());
      await expect.poll(time).toBeGreaterThan(0.2);
      await video.evaluate((video: HTMLVideoElement) => {
        video.pause();
        video.currentTime = 5;
        return new Promise((resolve) => (video.onseeked = resolve));
      });
      expect(await time()).toBe(5);
      // Status 206 is a partial answer, so the server was asked for a range of the file, as
      // players do to jump within it.
      expect(app.demo.log.entries.map(({ status }) => status)).toContain(206);

      await hand.swipe(await hand.pointOn(viewer.locator('.media'), 0.7, 0.1), 'left');
      await page.waitForURL(/garden-8\/.*\/VIDEO\/1/);
      await hand.tap(buttonIn(viewer, 'Delete'));
      await hand.tap(buttonIn(page, 'Yes, delete'));
      await page.waitForURL(/garden-4\//);
      await hand.tap(buttonIn(viewer, 'Back'));
      await expect.poll(() => tiles.count()).toBe(29);

      // garden-8 is gone, so the first tile is garden-4 and the third garden-16. The press selects
      // the first, and the second tile is tapped twice, which takes it out again, so those two go
      // in one call.
      await hand.press(tiles.nth(0));
      for (const index of [1, 2, 1]) await hand.tap(tiles.nth(index));
      await page.getByText('2 selected').waitFor();
      await hand.tap(buttonIn(page, 'Delete'));
      await hand.tap(buttonIn(page, 'Yes, delete'));
      await expect
        .poll(() => asked('remove'))
        .toEqual([
          ['remove', 'garden-8'],
          ['remove', 'garden-4', 'garden-16'],
        ]);
      await expect.poll(() => tiles.count()).toBe(27);
      // Four requests loaded the list, so the filter and the two deletions together may add five
      // at most.
      expect(asked('getSortedResources').length).toBeLessThan(10);
    },
  );

  it('keeps the place of a recording when others go, and says when one fails', async () => {
    app.demo.faults.add({ path: 'getSortedResources', status: 503 });
    const { page, hand } = await app.visit(PHONE, { address: GALLERY });
    await page.getByText('The recordings couldn’t be loaded.').waitFor();
    app.demo.faults.clear();
    const viewer = page.locator('ca-camera-gallery-detail:not(.pane-page-covered)');
    const tap = (name: string) => hand.tap(buttonIn(viewer, name));
    await hand.tap(page.locator('ca-gallery .grid button').nth(2));
    await tap('Newer');
    await page.waitForURL(/garden-2\//);
    await tap('Delete');
    await hand.tap(buttonIn(page, 'Yes, delete'));
    await page.waitForURL(/garden-3\//);
    app.demo.faults.add({ path: '/download/garden-4', status: 500 });
    await tap('Older');
    await page.waitForURL(/garden-4\//);
    await viewer.getByText('This recording can’t be loaded.').waitFor();
    expect(await buttonIn(page, /^Back/).count()).toBe(1);

    // Somebody else deletes this one, and the one before
    app.home.remove('garden-4');
    await tap('Older');
    await page.waitForURL(/garden-5\//);
    await page.goBack();
    app.home.remove('garden-3');
    await page.goBack();
    await page.waitForURL(({ hash }) => !hash.includes('camera-gallery-detail'));
  });

  it('stays at the same recordings after a lost socket', async () => {
    const { page } = await app.visit(PHONE, { address: GALLERY });
    const tiles = page.locator('ca-gallery .grid button');
    for (const count of [50, 100, 120]) {
      await expect.poll(() => tiles.count()).toBe(count);
      await tiles.last().scrollIntoViewIfNeeded();
    }
    const counts = await page.evaluateHandle(() => {
      const grid = document.querySelector('ca-gallery .grid')!;
      const seen = new Set<number>();
      // Notes the number of tiles at each change of the grid. Going straight from 120 to 119
      // leaves just 119 in the set; a list that started over would add 50 on its way.
      const note = () => seen.add(grid.querySelectorAll('button').length);
      new MutationObserver(note).observe(grid, { childList: true });
      return seen;
    });
    app.demo.boxes[0].dropSockets();
    // The recording goes while the app has no socket to hear of it, so the list has to be asked
    // for again after reconnecting.
    app.home.remove('garden-1');
    await expect.poll(() => tiles.count()).toBe(119);
    expect(await counts.evaluate((seen) => [...seen])).toEqual([119]);
  });

  it('lets the native player of an older phone play a recording', async () => {
    const { page, hand } = await app.visit(PHONE, { as: 'phone', address: GALLERY });
    await page.locator('.videoDefault').first().waitFor();
    // The new query makes this a full load rather than a change of hash, so the app starts again
    // as on the older phone, with the login it has remembered.
    await page.goto(`${app.demo.url}/?as=phone&android=8.1.0#/${GALLERY}`);
    await hand.tap(page.locator('.videoDefault').first());
    await hand.tap(buttonIn(page, 'Play the video'));
    const video = page.getByRole('dialog', { name: 'Video player' }).locator('video');
    await expect
      .poll(() => video.evaluate((video: HTMLVideoElement) => video.currentTime))
      .toBeGreaterThan(0);
  });
});
