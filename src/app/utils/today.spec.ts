import { today$ } from './today';

afterEach(() => void vi.useRealTimers());

it('tells the day at once, and the next one after midnight', () => {
  const [today, tomorrow] = [30, 31].map((day) => new Date(2025, 2, day).getTime());
  // Starts 30 seconds before midnight, so the first tick already falls on the next day. The other
  // four ticks repeat that day and are filtered out.
  vi.useFakeTimers({ now: tomorrow - 30_000 });
  const days: number[] = [];
  const subscription = today$.subscribe((day) => days.push(day));
  expect(days).toEqual([today]);
  vi.advanceTimersByTime(5 * 60_000);
  subscription.unsubscribe();
  expect(days).toEqual([today, tomorrow]);
});
