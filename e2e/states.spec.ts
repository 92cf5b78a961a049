/*
 * Checks the texts shown by pages whose item is gone, unknown or not there yet. Tables pair
 * addresses with the words expected, and two tests walk through them in a single visit each.
 * `look` reduces the page to its topmost pane and its text, and `says` polls that until both fit.
 * The box's items are removed along the way, so the order of steps matters: a page is open before
 * its item goes, and an item is back before a page needs it.
 */
import { removeItem } from '../demo/controls/controls';
import { PHONE, Visit } from './app';
import { testApp } from './test-app';

const ROOT = 'fim:group:root';
const HOLIDAY = 'fim:automation:Sequence:holiday-evening';
/**
 * Has no "fim:" in front, unlike its neighbours, because the test adds that to the item of every
 * case.
 */
const METER = 'device:basement.utility-room.electricity';
/**
 * The "#" is filled in later with the item's id, as in the panes that contain this text.
 */
const CHART = `#/${ROOT}/fim:measure:electricity`;

const NO_ROOM = 'This room no longer exists.';
const NO_DEVICE = 'This device doesn’t exist any more.';
const NO_SEQUENCE = 'This sequence no longer exists.';
const NO_STATUS = 'This status doesn’t exist any more.';
const NOTHING = 'There is nothing to operate here yet.';

/** An item, the panes that show it ("#" is its id), the text shown without it, and then the topmost pane. */
type Case = [item: string, panes: string, words: string, top: 'master' | 'detail'];

// prettier-ignore
const REMOVED: Case[] = [
  ['group:upstairs.study', 'detail:edit-group-order/#', NO_ROOM, 'master'],
  ['group:upstairs.bathroom', 'detail:navigation-group-background/#//settings:group-custom-icon-menu/#', NO_ROOM, 'master'],
  ['group:ground-floor.kitchen', 'detail:group-command-details/#/2', NO_ROOM, 'master'],
  ['group:basement.workshop', 'actions:all-lights-context-menu/#', NO_ROOM, 'master'],
  ['device:garden.sun-protection', 'detail:device-details/#//settings:weather-automatism-fronts/#', NO_DEVICE, 'detail'],
  ['device:upstairs.bedroom.bedroom-shutter', 'actions:context-menu/#', NO_DEVICE, 'master'],
  [METER, `detail:device-measures/${CHART}//settings:device-measures-scale/${CHART}`, NO_DEVICE, 'master'],
  ['device:basement.utility-room.energy-manager', 'actions:mirel-iframe/#', NO_DEVICE, 'master'],
  ['device:ground-floor.hall.alarm', `detail:code/#/${ROOT}/fff/click`, NO_DEVICE, 'master'],
  ['device:garden.garden-camera', `detail:camera-gallery/#/${ROOT}/ALL_TYPES`, NO_DEVICE, 'master'],
  ['device:ground-floor.living-room.ceiling-light', `detail:sequence-options/#/${ROOT}/${HOLIDAY}/ACTION/lamp`, NO_DEVICE, 'master'],
  ['automation:Sequence:morning-shutters', 'detail:device-details/#', NO_SEQUENCE, 'detail'],
  ['automation:Sequence:holiday-evening', `detail:sequence-main-actions/#/${ROOT}`, NO_SEQUENCE, 'master'],
  ['automation:night', 'detail:sequencesList/#', NO_STATUS, 'detail'],
];

// prettier-ignore
const UNKNOWN: Case[] = [
  ['group:attic', 'detail:group-command-details/#/4', NO_ROOM, 'master'],
  ['device:lamp', 'detail:device-details/#', NO_DEVICE, 'master'],
  ['device:meter', `detail:device-measures/${CHART}//settings:device-measures-settings/${CHART}`, NO_DEVICE, 'master'],
  ['automation:Sequence:party', `detail:sequence-main/#/${ROOT}`, NO_SEQUENCE, 'master'],
  ['automation:party', 'detail:sequencesList/#', NO_STATUS, 'detail'],
];

/**
 * Addresses of full pages, each with a text that must appear once the home has been emptied.
 */
const EMPTY = {
  dashboard: 'Tap the pencil to choose some.',
  navigation: NOTHING,
  'navigation/fim:group:attic': NO_ROOM,
  search: 'Nothing was found.',
  'my-energy': 'No meter has been placed in a room yet.',
  'my-cameras': 'No camera has been placed in a room yet.',
  // These pages show their usual title, without loading dots
  'my-alarms': 'Alarms',
  'my-home-status': 'Choose the sequences that start when the home\u2019s status changes.',
  'sequence-list': 'New sequence',
};

/**
 * These pages open in the detail pane and need a sequence that exists, so they are visited after
 * the holiday sequence has been put back.
 */
const EMPTY_CHOICES = {
  [`sequence-item-list/${HOLIDAY}/${ROOT}`]: 'There is no other sequence yet.',
  [`sequence-nav-group/${HOLIDAY}/${ROOT}/DEVICES/ACTION`]: NOTHING,
  [`sequence-home-status-action/${HOLIDAY}/${ROOT}`]: 'This home has no statuses.',
};

/** The topmost pane and all visible text, after loading has ended. */
const look = ({ page }: Visit) =>
  page.evaluate(() => {
    // With this option an element hidden by `visibility` counts as hidden too, not just one that
    // isn't laid out.
    const isShown = (element: Element) => element.checkVisibility({ visibilityProperty: true });
    // Toasts draw their message in a shadow root, which `innerText` of the body doesn't include,
    // so it is read from the property.
    const toasts = [...document.querySelectorAll('ion-toast')].map(({ message }) => message);
    const isLoading = [...document.querySelectorAll('.splash, tn-loading')].some(isShown);
    // Panes are tried from the top down. For "about(detail:a//settings:b)" the answer is
    // 'settings', and a pane that holds "empty" is passed over. While anything is loading, the
    // word 'loading' replaces the text, so words already on the page aren't accepted too early.
    return {
      top:
        ['actions', 'settings', 'detail'].find((pane) =>
          new RegExp(`[(/]${pane}:(?!empty)`).test(location.hash),
        ) ?? 'master',
      words: isLoading ? 'loading' : [document.body.innerText, ...toasts].join(),
    };
  });

/**
 * The address goes into the failure message, as many cases share one test and couldn't be told
 * apart otherwise.
 */
const says = (visit: Visit, address: string, words: string, top = 'master') =>
  expect
    .poll(() => look(visit), { message: address })
    .toEqual({ top, words: expect.stringContaining(words) });

describe('pages with nothing to show', () => {
  const app = testApp();

  it.each([
    ['removed while they are open', REMOVED],
    ['unknown to the box', UNKNOWN],
  ])('say that their item is gone: %s', { timeout: 300_000 }, async (_, cases) => {
    app.allow(/^404 .*There is no item/); // a request may be sent just before the removal
    const visit = await app.visit(PHONE, { address: 'about' });
    for (const [item, panes, words, top] of cases) {
      const id = `fim:${item}`;
      await visit.go(`about(${panes.replaceAll('#', id)})`);
      // Compares the tables themselves: the items in the other one don't exist, so there is
      // nothing to remove.
      if (cases === REMOVED) {
        // Waits for the last pane of the address to be on top, so the item vanishes from an open
        // page. "detail:device-details/#//settings:…" gives 'settings'.
        await says(visit, panes, '', panes.split('//').at(-1)!.split(':')[0]);
        removeItem(app.home, id);
      }
      await says(visit, panes, words, top);
      await visit.go('about');
      await visit.page.evaluate(() =>
        Promise.all([...document.querySelectorAll('ion-toast')].map((toast) => toast.dismiss())),
      );
      // The next case often expects the same words. Left on the page or in a toast, they would let
      // it pass without having shown anything itself.
      await expect.poll(async () => (await look(visit)).words).not.toContain(words);
    }
  });

  it('say what an empty home lacks, but not before the box has answered', async () => {
    // Kept before everything is removed, since the second half of the test adds it again.
    const holiday = app.home.get(HOLIDAY);
    // Goes through a copy, because `removeItem` changes the collection during the loop.
    for (const { id, type } of [...app.home.all()]) {
      if (id !== ROOT && !['SERVICE', 'USER_SETTINGS'].includes(type)) removeItem(app.home, id);
    }
    // Stays in force until the faults are cleared. Meanwhile the page must say that there is no
    // answer, and not that there are no cameras.
    app.demo.faults.add({ path: 'isVisible=true', status: 500 });
    const visit = await app.visit(PHONE, { address: 'my-cameras' });
    await visit.page.getByText('No answer yet').waitFor();
    expect(await visit.page.getByText(EMPTY['my-cameras']).count()).toBe(0);

    app.demo.faults.clear();
    // Comes after the faults are cleared, so that what the app asks on connecting again can
    // succeed.
    app.demo.boxes[0].dropSockets();
    await says(visit, 'my-cameras', EMPTY['my-cameras']);
    for (const [address, words] of Object.entries(EMPTY)) {
      await visit.go(address);
      await says(visit, address, words);
    }

    app.home.add(holiday);
    // The root gets the sequence as its sole content, so there is still no other sequence to
    // choose and no device to operate.
    app.change(ROOT, { content: [HOLIDAY] });
    for (const [page, words] of Object.entries(EMPTY_CHOICES)) {
      await visit.go(`about(detail:${page})`);
      await says(visit, page, words, 'detail');
    }
  });
});
