import { Item } from '../box/home';

const DAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];
const MOST_DAYS = 31;

interface Trigger {
  type: string;
  configuration: Record<string, string>;
}

/** When the enabled sequences start by the clock, from the first day to the last. */
export function scheduledRuns(items: Item[], firstDay: string, lastDay: string) {
  const runs: { dateTime: string; uid: string }[] = [];
  const day = new Date(`${firstDay}T00:00:00`);
  for (let count = 0; count < MOST_DAYS && dateOf(day) <= lastDay; count++) {
    for (const { id, properties } of items) {
      if (!properties['enabled']) continue;
      for (const trigger of (properties['triggers'] ?? []) as Trigger[]) {
        const { time } = trigger.configuration;
        if (time && isOn(trigger, day)) runs.push({ dateTime: `${dateOf(day)}T${time}`, uid: id });
      }
    }
    day.setDate(day.getDate() + 1);
  }
  return runs.sort((one, other) => one.dateTime.localeCompare(other.dateTime));
}

function isOn({ type, configuration }: Trigger, day: Date): boolean {
  switch (type) {
    case 'DAILY':
      return true;
    case 'WEEKLY':
      return configuration['days'].split(';').includes(DAYS[day.getDay()]);
    case 'ONE_SHOT':
      return configuration['date'] === dateOf(day);
    case 'MONTHLY':
      return configuration['day'] === String(day.getDate());
    case 'YEARLY':
      return (
        configuration['day'] === String(day.getDate()) &&
        configuration['month'] === String(day.getMonth() + 1)
      );
    default:
      return false;
  }
}

/** The day of the home's own clock, as "2025-01-31". */
function dateOf(day: Date): string {
  return day.toLocaleDateString('sv');
}
