/*
 * Checks reading, changing and displaying a program, as well as the defaults of a new entry.
 * Programs are plain objects from day names to lists, and the two helpers below keep their entries
 * short.
 */
import dayjs from 'dayjs';
import { newWeekSetting } from './thermostat-week-settings.component';
import { comfortSpans, readProgram, withSetting, withoutSetting } from './time-program';

const comfort = (time: string) => ({ time, mode: 'Comfort' });
const economy = (time: string) => ({ time, mode: 'Economy' });

describe('a time program', () => {
  it('is read in order, with null as an empty day, and leaves the report as it was', () => {
    // Monday is deliberately out of order, so the last check would fail if sorting changed the
    // reported list in place.
    const reported = { monday: [economy('22:00'), comfort('06:30')], friday: null };
    expect(readProgram(reported)).toEqual({
      monday: [comfort('06:30'), economy('22:00')],
      friday: [],
    });
    expect(reported.monday[0].time).toBe('22:00');
  });

  it('takes a setting on several days: a time that is taken changes its mode and keeps the rest', () => {
    // The extra id shows that replacing a mode copies the other fields of the entry. Sunday is
    // absent, so its list is created.
    const program = { monday: [{ ...comfort('06:30'), id: 7 }], friday: [comfort('09:00')] };
    expect(
      withSetting(program, { days: ['monday', 'friday', 'sunday'], daySetting: economy('06:30') }),
    ).toEqual({
      monday: [{ ...economy('06:30'), id: 7 }],
      friday: [comfort('09:00'), economy('06:30')],
      sunday: [economy('06:30')],
    });
  });

  it('loses only the first of two equal settings', () => {
    const program = { monday: [comfort('06:30'), comfort('06:30')] };
    expect(withoutSetting(program, ['monday'], () => true).monday).toHaveLength(1);
  });

  it('stays in comfort through the night', () => {
    // Sunday has no entries, so Saturday's comfort lasts until Monday at 06:00: 360 minutes / 14.4
    // = 25 percent. 18:00 gives 1080 / 14.4 = 75.
    const program = { saturday: [comfort('20:00')], monday: [economy('06:00'), comfort('18:00')] };
    expect(comfortSpans(program, 'monday')).toEqual([
      { from: 0, to: 25 },
      { from: 75, to: 100 },
    ]);
  });

  it.each([
    ['2026-03-01T14:37', 'sunday', '14:30'],
    ['2026-03-07T23:59', 'saturday', '23:45'],
    ['2026-03-02T09:15', 'monday', '09:15'],
  ])('starts a new setting at %s on %s, %s', (now, day, time) => {
    expect(newWeekSetting(dayjs(now))).toEqual({ days: [day], daySetting: comfort(time) });
  });
});
