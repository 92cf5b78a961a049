/*
 * Tests how sequences start and which shapes they may have, on a furnished home whose clock is
 * faked. Each test gets its own home with the triggers watched, and writes triggers or conditions
 * straight into one stored sequence. Whether that sequence ran is read from a lamp after moving
 * the clock forward.
 */
import { Home, Properties } from '../box/home';
import { furnish } from '../house';
import { checkShapes } from './sequence-shapes';
import { watchTriggers } from './sequence-triggers';

const ID = 'fim:automation:Sequence:garden-lights';
const LAMP = 'fim:device:garden.path-lights';
const WIND = 'fim:device:garden.wind';

describe('the sequences of the simulated home', () => {
  let home: Home;
  const change = (id: string, changes: Properties) => home.change(home.get(id), changes);
  // Switches the lamp off after reading it, so that the next call reports a new start and not the
  // last one.
  function lightsUp(milliseconds = 1000) {
    vi.advanceTimersByTime(milliseconds);
    const { isOn } = home.get(LAMP).properties;
    change(LAMP, { isOn: false });
    return isOn;
  }

  beforeEach(() => {
    // The clock is faked before the home exists, so that the timers and the first look at the time
    // use it.
    vi.useFakeTimers({ now: new Date('2025-03-02T11:59:00') }); // the first Sunday
    home = new Home(furnish());
    watchTriggers(home);
    // Vitest runs a function returned from beforeEach as the clean-up after the test.
    return () => {
      home.close();
      vi.useRealTimers();
    };
  });

  it('start when a value passes its threshold and the conditions hold', () => {
    const configuration = {
      uid: WIND,
      property: 'windSpeed',
      edgeOperator: 'RISING',
      thresholdValue: '10',
    };
    change(ID, { triggers: [{ type: 'DEVICE_CHANGED', configuration }] });
    const blow = (windSpeed: number) => (change(WIND, { windSpeed }), lightsUp());
    // 9 is below the threshold of 10, 11 passes it, 12 was above already and 3 falls.
    expect([9, 11, 12, 3].map(blow)).toEqual([false, true, false, false]);

    change(ID, {
      conditions: [
        { type: 'HOMESTATUS_CONDITION', configuration: { value: 'fim:automation:night' } },
      ],
    });
    // The wind passes 10 again, but the status isn't active yet. Going back to 3 matters, since
    // the next 11 would otherwise be no passing of the threshold.
    expect([11, 3].map(blow)).toEqual([false, false]);
    change('fim:automation:night', { state: 'ACTIVE' });
    expect(blow(11)).toBe(true);
  });

  const time = '12:00:00';
  const bySun = (sunPosition: string, offset: string) => ({
    timeProgramMode: 'EPHEMERIS',
    time: '15:00:00', // the time that the app showed last; the position of the sun decides
    sunPosition,
    offset,
  });

  // The date stays 2 March 2025, the first Sunday of its month, so rank, day, month and weekday
  // each get a row that fits and one that doesn't. With the sunset set to 18:12, five minutes
  // before is 18:07 and an hour after is 19:12.
  it.each([
    ['MONTHLY', { time, rank: 'FIRST', dayOfWeek: 'SUNDAY' }, time, true],
    ['MONTHLY', { time, rank: 'SECOND', dayOfWeek: 'SUNDAY' }, time, false],
    ['MONTHLY', { time, day: '2' }, time, true],
    ['MONTHLY', { time, day: '3' }, time, false],
    ['YEARLY', { time, day: '2', month: '3' }, time, true],
    ['YEARLY', { time, day: '2', month: '2' }, time, false],
    ['WEEKLY', { ...bySun('BEFORE_SUNSET', '00:5:00'), days: 'SUNDAY' }, '18:07:00', true],
    ['WEEKLY', { ...bySun('BEFORE_SUNSET', '00:5:00'), days: 'MONDAY' }, '18:07:00', false],
    ['DAILY', bySun('AFTER_SUNSET', '1:00:00'), '19:12:00', true],
  ])('start %s by %j at %s: %s', (type, configuration, due, starts) => {
    change('fim:users:settings:manager', { sunset: new Date('2025-03-02T18:12:00').getTime() });
    // Jumps to a minute before the due time. For the rows by the sun, the first tick then spans
    // 15:00 as well, so a start by the written time would show up as too early.
    vi.setSystemTime(new Date(`2025-03-02T${due}`).getTime() - 60_000);
    change(ID, { triggers: [{ type, configuration }] });
    // Looks 5 seconds before the due time, 5 seconds after and 15 seconds after: one start, and no
    // repeat.
    expect([lightsUp(55_000), lightsUp(10_000), lightsUp(10_000)]).toEqual([false, starts, false]);
  });

  it('have the shapes that the home asks of others', () => {
    for (const { properties } of home.all()) {
      const { triggers, conditions, actions } = properties as Record<string, Properties[]>;
      // Passes no stored elements, so the furnished sequences get no exemption and have to fit the
      // shapes themselves.
      if (actions) expect(() => checkShapes(triggers, conditions, actions)).not.toThrow();
    }
  });

  // One flaw a row: a number in place of text, a delay of 0, an extra field, no id, broken JSON
  // and an unknown type.
  it.each([
    { id: 'a', type: 'DELAY', configuration: { delay: 3 } },
    { id: 'a', type: 'DELAY', configuration: { delay: '0' } },
    { id: 'a', type: 'DELAY', configuration: { delay: '3', uid: LAMP } },
    { type: 'DELAY', configuration: { delay: '3' } },
    {
      id: 'a',
      type: 'DEVICE_OPERATION',
      configuration: { uid: LAMP, action: 'open', arguments: '[oops' },
    },
    { id: 'a', type: 'DANCE', configuration: {} },
  ])('refuse the action %j', (action) => {
    expect(() => checkShapes([], [], [action])).toThrow('This is no action');
  });
});
