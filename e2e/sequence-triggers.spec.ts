/*
 * Sets triggers and conditions of the garden-lights sequence through the editor pages and compares
 * what is stored, then lets the sequence run to see that the stored form works. Pages are opened
 * directly by an address that carries the sequence, its room and sometimes a trigger or a time, so
 * a test can start in the middle of the editor. The stored lists are compared in full in most
 * places, which also catches fields left over from an earlier choice.
 */
import { PHONE, PHONE_AND_TABLET } from './app';
import { buttonIn } from './locators';
import { testApp } from './test-app';

const SEQUENCE = 'fim:automation:Sequence:garden-lights';
const HALL = 'fim:device:ground-floor.hall.hall-light';
const PATH = 'fim:device:garden.path-lights';
const ROOT = 'fim:group:root';

/**
 * Puts the segments into the detail part of the dashboard's address. detail('sequence-main',
 * SEQUENCE, ROOT) gives
 * dashboard(detail:sequence-main/fim:automation:Sequence:garden-lights/fim:group:root).
 */
const detail = (...segments: string[]) => `dashboard(detail:${segments.join('/')})`;
/**
 * The Swedish locale writes dates as year-month-day, like 2025-01-06, and in local time.
 * toISOString would give the UTC day, which differs around midnight.
 */
const today = () => new Date().toLocaleDateString('sv');

describe('triggers and conditions of a sequence', () => {
  const app = testApp();
  const stored = (list: string) => app.home.get(SEQUENCE).properties[list] as object[];
  // The id is made up when the element is created, so any string will do. Type and configuration
  // are compared as given.
  const element = (type: string, configuration: object) => ({
    id: expect.any(String),
    type,
    configuration,
  });

  async function visit(size: typeof PHONE, address: string) {
    const { page, hand, go } = await app.visit(size, { address });
    const tap = (name: string | RegExp, role: 'button' | 'radio' | 'switch' = 'button') =>
      hand.tap(page.getByRole(role, { name }));
    // Waits until the page that follows is visible, so that the next tap can't hit a control of
    // the page being left.
    const next = async (to: string) => {
      await tap(/^Next$/);
      await page.locator(to).filter({ visible: true }).waitFor();
    };
    return { page, hand, go, tap, next };
  }

  it.each(PHONE_AND_TABLET)(
    'stores times by the sun and by the clock, with their repetition (%s)',
    async (_, size) => {
      const { page, hand, tap, next } = await visit(size, detail('sequence-main', SEQUENCE, ROOT));
      const addTime = async () => {
        await tap('Add a trigger');
        await tap('At a time');
      };
      // The way back from the repetition leads over the time page, so Next is needed twice.
      const finish = async () => {
        await next('sq-sequence-time-trigger');
        await next('sq-sequence-main');
      };
      const list = (name: RegExp) => page.getByRole('combobox', { name });

      await addTime();
      await tap('At sunset', 'radio');
      await page.getByText('Today that is 18:12:00').waitFor();
      const slider = page.locator('sq-sequence-time-trigger tn-range');
      // The pointer goes from the middle out to 0.3 and back to 0.46 and stays down, so the text
      // has to follow in both directions during the drag. Slightly left of the middle means 5
      // minutes before sunset.
      await hand.pull(
        await hand.pointOn(slider, 0.5, 0.5),
        await hand.pointOn(slider, 0.3, 0.5),
        await hand.pointOn(slider, 0.46, 0.5),
      );
      await page.getByText('5 min before sunset', { exact: true }).waitFor();
      await page.waitForTimeout(300); // right after a fast swipe, the next tap would only stop the scrolling
      await hand.up();
      await tap('Repeat Only once');
      await tap('Daily or weekly');
      await tap('Every week', 'switch');
      // The days come with a selection of their own. Reading aria-pressed before it is drawn would
      // make the loop below toggle the wrong ones.
      await page.locator('tn-day-selector [aria-pressed=true]').waitFor();
      for (const [index, name] of ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'].entries()) {
        const day = buttonIn(page, name);
        // A tap toggles, so a day is tapped just where its state differs from the wanted one:
        // index 0 to 4, Monday to Friday, should be 'true', Saturday and Sunday 'false'.
        if ((await day.getAttribute('aria-pressed')) !== String(index < 5)) await hand.tap(day);
      }
      await finish();

      await addTime();
      await tap('Repeat Only once');
      await tap('Monthly');
      await tap('on a date', 'switch');
      // The weekday replaces the date chosen a moment before. The stored monthly trigger must then
      // hold rank and dayOfWeek and no day.
      await tap('on a weekday', 'switch');
      await list(/^On the/).selectOption('second');
      await list(/^Weekday/).selectOption('Tuesday');
      await finish();

      await addTime();
      await tap('Repeat Only once');
      await tap('Yearly');
      await tap('Every year', 'switch');
      await list(/^Day/).selectOption('15');
      await list(/^Month/).selectOption('March');
      await finish();

      // These two triggers keep the time the page proposed, which depends on when the test runs,
      // so its form is checked and not its value.
      const clock = {
        timeProgramMode: 'TIME',
        time: expect.stringMatching(/^\d\d:\d\d:00$/),
        startDate: today(),
      };
      // The first time is the sunset less the offset: 18:12 - 5 min = 18:07:00. The offset is
      // expected with a single digit for the minutes, '00:5:00'.
      await expect
        .poll(() => stored('triggers'))
        .toEqual([
          element('WEEKLY', {
            timeProgramMode: 'EPHEMERIS',
            time: '18:07:00',
            sunPosition: 'BEFORE_SUNSET',
            offset: '00:5:00',
            startDate: today(),
            allXWeeks: '1',
            allXDays: null,
            days: 'MONDAY;TUESDAY;WEDNESDAY;THURSDAY;FRIDAY',
          }),
          element('MONTHLY', {
            ...clock,
            allXMonths: '1',
            mode: 'RANK_DAY_OF_WEEK',
            rank: 'SECOND',
            dayOfWeek: 'TUESDAY',
          }),
          element('YEARLY', { ...clock, mode: 'SELECTED_DAY_OF_MONTH', day: '15', month: '3' }),
        ]);
      // After the reload the texts must be made from the stored triggers, not from what the editor
      // still held.
      await page.reload();
      for (const name of [
        /every Mon, Tue, Wed, Thu, Fri at sunset - 5min/,
        /month, second Tuesday/,
        /year, month 3, day 15/,
      ]) {
        await page.getByRole('button', { name }).waitFor();
      }
    },
  );

  it('keeps a later pick, and the former time, while the box is slow to tell the sun’s', async () => {
    const sun = {
      timeProgramMode: 'EPHEMERIS',
      time: '18:00:00',
      sunPosition: 'AFTER_SUNSET',
      offset: '00:00:00',
    };
    app.change(SEQUENCE, {
      triggers: [{ id: 'dusk', type: 'ONE_SHOT', configuration: { ...sun, date: '2025-01-06' } }],
    });
    // The path covers sunrise and sunset alike, so both answers are held back for 8 s and the
    // steps below happen without them.
    app.demo.faults.add({ path: '/properties/sun', delay: 8000 });
    const { page, tap } = await visit(
      PHONE,
      detail('sequence-time-trigger', SEQUENCE, ROOT, 'dusk'),
    );
    const dates = { date: today(), startDate: today() };

    await page.getByText('--:--').waitFor();
    // Opening the repetition saves the trigger while the sunset is still unknown. The former
    // 18:00:00 has to survive; just the dates move to today.
    await tap('Repeat Only once');
    await expect
      .poll(() => stored('triggers'))
      .toEqual([element('ONE_SHOT', { ...sun, ...dates })]);

    // The page must have been entered before going back, or Back would leave from the wrong place
    // in the history.
    await page.waitForURL(/sequence-time-trigger-repeat/);
    await page.goBack();
    // Two picks follow quickly while the sunrise is still on its way. Its late answer must not
    // undo the second one.
    await tap('At sunrise', 'radio');
    await tap('At a set time', 'radio');
    await page.waitForRequest(/properties\/sunset/); // requested after the sunrise
    await page.getByRole('radio', { name: 'At a set time', checked: true }).waitFor();
    await expect
      .poll(() => stored('triggers'))
      .toMatchObject([{ configuration: { timeProgramMode: 'TIME' } }]);
  });

  it('keeps a changed time when the user goes back to the days', async () => {
    const configuration = { timeProgramMode: 'TIME', time: '07:00:00', date: '2025-01-06' };
    app.change(SEQUENCE, { triggers: [{ id: 'early', type: 'ONE_SHOT', configuration }] });
    // The repetition page gets its time through the address, here 07:00:00. After the change to
    // sunset and the way back, the yearly trigger must be stored with 18:12:00 and not with that
    // older value.
    const { page, tap, next } = await visit(
      PHONE,
      detail('sequence-time-trigger-repeat-year', SEQUENCE, ROOT, '07:00:00', 'TIME', 'early'),
    );
    await next('sq-sequence-time-trigger');
    await tap('At sunset', 'radio');
    await page.getByText('Today that is 18:12:00').waitFor();
    await tap(/^Back$/);
    await tap('Every year', 'switch');
    await expect
      .poll(() => stored('triggers'))
      .toMatchObject([
        { type: 'YEARLY', configuration: { time: '18:12:00', sunPosition: 'AFTER_SUNSET' } },
      ]);
  });

  it('runs at the time that was set on the wheels', async () => {
    // The lights start switched off, so that finding them on at the end can come from the run.
    app.change(PATH, { isOn: false });
    const { page, hand, tap } = await visit(PHONE, detail('sequence-time-trigger', SEQUENCE, ROOT));
    await tap(/^\d\d:\d\d:00$/);
    // 15 s ahead leaves time to turn the wheels before the moment has passed. toTimeString is
    // local, and its first 8 characters are hours, minutes and seconds, in the order of the three
    // wheels.
    const time = new Date(Date.now() + 15_000).toTimeString().slice(0, 8);
    for (const [index, part] of time.split(':').entries()) {
      await hand.tap(page.getByRole('spinbutton').nth(index).getByText(part));
    }
    await tap(/^OK$/);
    await expect
      .poll(() => stored('triggers'))
      .toEqual([
        element('ONE_SHOT', { timeProgramMode: 'TIME', time, date: today(), startDate: today() }),
      ]);
    await expect.poll(() => app.home.get(PATH).properties['isOn']).toBe(true);
  });

  it('runs when the hall light goes on at night', async () => {
    // The hall light must be off beforehand, because the trigger needs a change to on.
    app.change(HALL, { isOn: false });
    app.change(PATH, { isOn: false });
    const { page, go, tap, next } = await visit(
      PHONE,
      detail('sequence-options', HALL, ROOT, SEQUENCE, 'TRIGGER'),
    );
    // One option is picked and then the other, so the trigger must follow the later choice.
    await tap('Turns off', 'radio');
    await tap('Turns on', 'radio');
    await next('sq-sequence-main');
    await page.getByRole('button', { name: /Hall light.*Turns on/ }).waitFor();

    await go(detail('sequence-home-status-condition', SEQUENCE, ROOT));
    await tap('Travelling');
    // Travelling was tapped first and must leave no trace: one condition is expected, and it holds
    // night.
    await tap(/^Night$/);
    await expect
      .poll(() => stored('conditions'))
      .toEqual([
        {
          type: 'HOMESTATUS_CONDITION',
          configuration: { operator: '==', value: 'fim:automation:night' },
        },
      ]);

    // The status is set before the light, as the condition has to be met when the trigger arrives.
    app.change('fim:automation:night', { state: 'ACTIVE' });
    app.change(HALL, { isOn: true });
    await expect.poll(() => app.home.get(PATH).properties['isOn']).toBe(true);
  });
});
