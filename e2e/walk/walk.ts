import english from '../../assets/i18n/en.json';
import { App, PHONE, TABLET, Visit, VisitOptions } from '../app';
import { barriersOf, flawsOf, hiddenControlsOf, hiddenFocusOf } from '../inspection';
import { Place, TOURS, widgetsOf } from '../places';
import { testApp } from '../test-app';
import { Walker } from '../walker';

const SETTINGS = 'fim:users:settings:ana';
/** Many tablets on the wall are as small as this. */
const SMALL_TABLET = { width: 1024, height: 600 };
/** Translation keys that must not be visible. Those equal to their text, such as "OK", can't be recognised. */
const KEYS = Object.entries(english).flatMap(([key, text]) =>
  key === text || !/[A-Z]/.test(key) ? [] : [key],
);

/** A place on the current path, and the app's state there. */
interface Stop {
  place: Place;
  whereabouts: string;
}

/**
 * Opens each place of a tour by taps, starting at the dashboard, and leaves it by its own back or close button.
 * In English each page is also reloaded and checked for accessibility, and the tablet shrinks for a moment on each;
 * German and Polish have the longest words.
 */
export function walk(tour: keyof typeof TOURS, as: VisitOptions['as'] = 'phone'): void {
  describe(`a walk (${tour})`, () => {
    const app = testApp();

    it.each([
      ['phone', 'en', PHONE],
      ['tablet', 'en', TABLET],
      ['phone', 'de', PHONE],
      ['phone', 'pl', PHONE],
    ])('finds nothing amiss (%s, %s)', { timeout: 600_000 }, async (_, language, size) => {
      app.change(SETTINGS, { language: language.toUpperCase() });
      if (tour === 'dashboard') addEveryWidget(app);
      const userAgent = size === PHONE ? 'Android Mobile' : 'Android';
      const visit = await app.visit(size, { as, userAgent, permissions: ['camera'] });

      expect(await findingsOn(TOURS[tour], app, visit, language)).toEqual([]);
    });
  });
}

async function findingsOn(start: Place, app: App, visit: Visit, language: string) {
  const names = [...app.home.all()].flatMap(({ properties: { itemName, allNotifications } }) => [
    String(itemName),
    ...Object.values(allNotifications ?? {}).map(({ message }) => message),
  ]);
  const { page } = visit;
  const walker = new Walker(visit, language);
  const isPhone = visit.hand.isFinger;
  const isThorough = language === 'en';
  /** Each finding, with the first place where it occurred. */
  const findings = new Map<string, string>();
  const reloaded = new Set<string>();
  const expectToBe = (whereabouts: string, message: string) =>
    expectSoon(message, () => walker.whereabouts(), whereabouts);

  async function enter({ entry, page: name }: Place): Promise<string> {
    await walker.take(entry);
    if (name) await expectSoon('Opening it', async () => walker.pageName, name);
    await walker.settle();
    return walker.whereabouts();
  }

  async function lookOnSmallTablet(): Promise<string[]> {
    await page.setViewportSize(SMALL_TABLET);
    await walker.settle();
    const flaws = [...(await flawsOf(page, KEYS, names)), ...(await hiddenControlsOf(page))];
    await page.setViewportSize(TABLET);
    await walker.settle();
    return flaws.map((flaw) => `${flaw} (small tablet)`);
  }

  /** Returns to the last place of a path. After a failure the app may show any other page. */
  async function returnTo(path: Stop[]): Promise<void> {
    const here = await walker.whereabouts();
    const reached = path.findLastIndex(({ whereabouts }) => whereabouts === here);
    if (reached < 0) {
      await page.keyboard.press('Escape');
      await visit.go('dashboard');
      await expectToBe(path[0].whereabouts, 'A new start');
    }
    for (const { place } of path.slice(Math.max(reached, 0) + 1)) await enter(place);
  }

  async function leave({ exit, backTo }: Place, path: Stop[]): Promise<void> {
    await (exit ? walker.take(exit) : walker.leave());
    const origin = path.findLast(({ place }) => !backTo || place.page === backTo)!;
    await expectToBe(origin.whereabouts, 'Leaving it');
  }

  async function reload({ place, whereabouts }: Stop): Promise<void> {
    const words = await walker.words();
    await page.reload();
    await page.locator('app-root .pane-page').first().waitFor({ state: 'attached' });
    await walker.settle();
    await walker.take(place.afterReload ?? []);
    await expectToBe(whereabouts, 'A reload');
    const wordsNow = () => walker.scrollToEnd().then(() => walker.words());
    await expectSoon('A reload', wordsNow, words);
  }

  async function explore(place: Place, path: Stop[]): Promise<void> {
    const name = `${place.page ?? 'view'} by ${JSON.stringify(place.entry)}`;
    const note = (finding: string) => findings.set(finding, findings.get(finding) ?? name);
    try {
      if (path.length) await returnTo(path);
      const wordsBefore = place.page ? '' : await walker.words();
      const stop = { place, whereabouts: await enter(place) };
      const pathToHere = [...path, stop];

      if (place.page) await walker.scrollToEnd();
      else await expect.poll(() => walker.words(), { message: 'Opening it' }).not.toBe(wordsBefore);
      (await flawsOf(page, KEYS, names)).forEach(note);
      if (isThorough) {
        (await barriersOf(page, place.page ? walker.paneSelector : 'html')).forEach(note);
        // Phones are rarely used with a keyboard
        if (!isPhone) (await hiddenFocusOf(page)).forEach(note);
      }
      // Reloading is slow, so on the tablet each kind of page is reloaded only once
      if (isThorough && place.page && (isPhone || !reloaded.has(place.page))) {
        reloaded.add(place.page);
        await reload(stop);
      }
      // Not with an open menu, which stays where it was when the window shrinks
      if (!isPhone && place.page) (await lookOnSmallTablet()).forEach(note);
      app.errors.splice(0).forEach(note);

      for (const next of place.children) {
        if (isPhone || !next.isPhoneOnly) await explore(next, pathToHere);
      }
      if (!path.length) return;
      // Left last, to check that Back still works after other pages were opened and closed
      await returnTo(pathToHere);
      await leave(place, path);
      if (!place.page) await expectSoon('Leaving it', () => walker.words(), wordsBefore);
    } catch (error) {
      note(String(error));
    }
  }

  await page.locator(`html[lang^=${language}]`).waitFor({ state: 'attached' });
  await explore(start, []);
  return [...findings].map(([finding, place]) => `${place}: ${finding}`);
}

async function expectSoon(cause: string, read: () => Promise<string>, expected: string) {
  try {
    await expect.poll(read).toBe(expected);
  } catch {
    throw new Error(`${cause} leads to "${await read()}", not to "${expected}"`);
  }
}

function addEveryWidget(app: App): void {
  const itemData = app.home.get(SETTINGS).properties['itemData'] as Record<string, string>;
  const others = JSON.parse(itemData['widgetsHome']).filter(
    ({ deviceId }: { deviceId?: string }) => !deviceId?.startsWith('fim:device'),
  );
  const widgetsHome = JSON.stringify([...others, ...widgetsOf([...app.home.all()])]);
  app.change(SETTINGS, { itemData: { ...itemData, widgetsHome } });
}
