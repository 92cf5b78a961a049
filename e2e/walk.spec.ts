/*
 * Goes through the places of the app in one browser page and gathers what is amiss, so that one
 * run reports it all. The user's settings are changed before the visit, as the app is to open with
 * this language and these widgets. For each place a generator navigates, looks and yields its
 * findings, and the loop stores them in a map that the last assertion prints.
 */
import { Page } from 'playwright-core';
import english from '../assets/i18n/en.json';
import { PHONE, TABLET } from './app';
import { barriersOf, flawsOf } from './inspection';
import { Place, placesIn, widgetsOf } from './places';
import { testApp } from './test-app';
import { Walker } from './walker';

const SETTINGS = 'fim:users:settings:ana';
/** Keys with a dot or an underscore are known by their shape, and "OK" is a word too. */
const KEYS = Object.entries(english).flatMap(([key, text]) =>
  key === text || !/[A-Z]/.test(key) ? [] : [key],
);
/** Starting the app is dear: one page of each pane, and those that keep most in their address. */
const RELOADED = /^(room-kitchen|device-measures-scale|menu-alarm|sequence-.*-week)$/;

/** Each page is judged once, where it lies on top. */
const topOf = ({ address, taps }: Place) =>
  taps || !address.includes('(')
    ? 'html'
    : `.app-split-container > .${['actions', 'settings', 'detail'].find((pane) => address.includes(`${pane}:`))}`;

/** The names of the pages that can be seen. */
const pagesOn = (page: Page) =>
  page
    .locator('.pane-page:not(ph-placeholder), .actions > router-outlet + :not(ph-placeholder)')
    .filter({ visible: true })
    .evaluateAll((pages) => pages.map(({ localName }) => localName).join());

describe('a walk through the whole app', () => {
  const app = testApp();

  it.each([
    ['phone', 'en', PHONE],
    ['tablet', 'en', TABLET],
    ['phone', 'de', PHONE],
    ['phone', 'pl', PHONE],
  ])('finds nothing amiss (%s, %s)', { timeout: 900_000 }, async (_, language, size) => {
    const items = [...app.home.all()];
    const itemData = app.home.get(SETTINGS).properties['itemData'] as Record<string, string>;
    // Widgets without a `deviceId` stay too. Only those of devices are dropped, since `widgetsOf`
    // supplies them anew.
    const others = JSON.parse(itemData['widgetsHome']).filter(
      ({ deviceId }: { deviceId?: string }) => !deviceId?.startsWith('fim:device'),
    );
    app.change(SETTINGS, {
      language: language.toUpperCase(),
      itemData: { ...itemData, widgetsHome: JSON.stringify([...others, ...widgetsOf(items)]) },
    });
    const names = items.flatMap(({ properties: { itemName, allNotifications } }) => [
      String(itemName),
      ...Object.values(allNotifications ?? {}).map(({ message }) => message),
    ]);
    const userAgent = size === PHONE ? 'Android Mobile' : 'Android';
    const visit = await app.visit(size, { as: 'phone', userAgent });
    const { page } = visit;
    const walker = new Walker(visit);
    await page.locator(`html[lang^=${language}]`).waitFor({ state: 'attached' });
    await walker.settle();

    /** Each finding with the first place that has it. */
    const findings = new Map<string, string>();
    const look = async () => `${walker.address} with ${await pagesOn(page)}`;

    async function* inspect(place: Place): AsyncGenerator<string> {
      const before = await look();
      await walker.goTo(place);
      const here = await look();
      // The walker's address is decoded, so the place's must be as well, or an escaped character
      // would look like a wrong page.
      if (!walker.address.includes(place.leadsTo ?? decodeURIComponent(place.address))) {
        yield `leads to ${here}`;
      }
      if (!place.taps) await walker.scrollToEnd();
      yield* await flawsOf(page, KEYS, names);
      if (language === 'en') yield* await barriersOf(page, topOf(place));
      // What was opened by taps is closed again here, without the checks of reloading and history
      // below.
      if (place.taps) return await page.keyboard.press('Escape');
      // If nothing new was opened, Back would leave the page that the walk was already on.
      if (language !== 'en' || here === before) return;

      if (RELOADED.test(place.name) || process.env['ALL']) {
        await page.reload();
        await walker.settle();
        if ((await look()) !== here) yield `a reload leads to ${await look()}`;
      }
      await page.goBack();
      await walker.settle();
      if ((await look()) !== before) yield `Back leads to ${await look()}, not to ${before}`;
      // Goes forward again, so that the next place starts from this page and not from the one
      // before it.
      await page.goForward();
      await walker.settle();
    }

    for (const place of placesIn(items)) {
      if (place.isPhoneOnly && size !== PHONE) continue;
      // The first place wins: a flaw seen in "room-kitchen" and again in "menu-alarm" is noted
      // once, for "room-kitchen".
      const note = (finding: string) => findings.set(finding, findings.get(finding) ?? place.name);
      try {
        for await (const finding of inspect(place)) note(finding);
      } catch (error) {
        // A failed step ends only this place. What it yielded before is already noted, and the
        // walk goes on.
        note(String(error));
      }
      // Emptying the list ties each error to the place just visited, and keeps `testApp` from
      // reporting it again after the test.
      app.errors.splice(0).forEach(note);
    }
    expect([...findings].map(([finding, place]) => `${place}: ${finding}`)).toEqual([]);
  });
});
