/*
 * Works out when enabled sequences are due by walking through the calendar day by day and asking
 * each trigger whether it falls on that day. One function settles the day, another the time, and
 * the two are joined to local text such as 2025-03-02T12:00:00. Year, month and day stand in that
 * order, so dates and runs can be compared and sorted as plain text.
 */
import { Home } from '../box/home';
import { Element, RANKS, WEEKDAYS } from './sequence-shapes';

/**
 * Ends the walk after 31 days even if lastDay lies further ahead; later runs are left out.
 */
const MOST_DAYS = 31;

/** Start times of enabled sequences with time triggers, from the first to the last day. */
export function scheduledRuns(home: Home, firstDay: string, lastDay: string) {
  const runs: { dateTime: string; uid: string }[] = [];
  const day = new Date(`${firstDay}T00:00:00`);
  for (let count = 0; count < MOST_DAYS && dateOf(day) <= lastDay; count++) {
    for (const { id, properties } of home.all()) {
      if (!properties['enabled']) continue;
      for (const trigger of (properties['triggers'] ?? []) as Element[]) {
        if (!isOn(trigger, day)) continue;
        runs.push({ dateTime: `${dateOf(day)}T${timeOf(trigger, home)}`, uid: id });
      }
    }
    day.setDate(day.getDate() + 1);
  }
  return runs.sort((one, other) => one.dateTime.localeCompare(other.dateTime));
}

function isOn({ type, configuration }: Element, day: Date): boolean {
  const weekday = WEEKDAYS[day.getDay()];
  const isDayOfMonth = configuration['day'] === String(day.getDate());
  switch (type) {
    case 'DAILY':
      return true;
    case 'WEEKLY':
      return configuration['days'].split(';').includes(weekday);
    case 'ONE_SHOT':
      return configuration['date'] === dateOf(day);
    case 'MONTHLY':
      // Takes either a day of the month or a ranked weekday. 2 March 2025 gives floor(1 / 7) = 0,
      // so FIRST; days 29 to 31 give 4, past the end of RANKS, and match no rank.
      return (
        isDayOfMonth ||
        (configuration['dayOfWeek'] === weekday &&
          configuration['rank'] === RANKS[Math.floor((day.getDate() - 1) / 7)])
      );
    case 'YEARLY':
      return isDayOfMonth && configuration['month'] === String(day.getMonth() + 1);
    default:
      return false;
  }
}

/** Time of a trigger. Sunrise and sunset are the same all year. */
function timeOf({ configuration }: Element, home: Home): string {
  const { timeProgramMode, time, sunPosition, offset } = configuration;
  if (timeProgramMode !== 'EPHEMERIS') return time;
  const [side, event] = sunPosition.toLowerCase().split('_');
  const [hours, minutes] = offset.split(':').map(Number);
  // An offset of 00:5:00 is 5 minutes, so BEFORE_SUNSET with a sunset at 18:12 gives -300,000 ms
  // and 18:07:00.
  const shift = (hours * 60 + minutes) * (side === 'before' ? -60_000 : 60_000);
  const sun = Number(home.get('fim:users:settings:manager').properties[event]);
  return new Date(sun + shift).toLocaleTimeString('sv');
}

/** The date in the home's time zone, such as "2025-01-31". */
export function dateOf(day: Date): string {
  return day.toLocaleDateString('sv');
}
