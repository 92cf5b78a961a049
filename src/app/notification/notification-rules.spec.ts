/*
 * Two tables check the notification rules with the clock set to one minute past midnight, so that
 * expiry has a fixed result. The first feeds partial records to both the unread check and the icon
 * choice, the second names the day of a timestamp.
 */
import { NotificationInformation } from '../services-api/notifications/notification-information';
import { getNotificationIcon, getUnreadStatus, recentDay } from './notification-rules';

/**
 * Months count from 0, so this is 31 March 2025, a Monday.
 */
const NOW = new Date(2025, 2, 31, 0, 1).getTime();

beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => void vi.useRealTimers());

it.each([
  [{}, true, 'message icon-color-blue'],
  [{ priority: 'HIGH' }, true, 'message icon-color-red'],
  [{ priority: 'HIGH', acknowledgmentAnswer: { answer: false } }, false, 'message icon-color-red'],
  [{ type: 'SYSTEM' }, false, 'message icon-color-blue'],
  [{ type: 'EMAIL' }, false, 'message-open icon-color-grey'],
  [{ recipients: { Ana: true } }, false, 'message-open icon-color-grey'],
  [{ recipients: { Ana: null } }, true, 'message icon-color-blue'],
  [{ recipients: { home: false } }, false, 'message-open icon-color-grey'],
  [{ expiration: 0, isExpired: true }, true, 'message icon-color-blue'],
  [{ expiration: 999, priority: 'HIGH' }, false, 'message-open icon-color-red'],
  [{ expiration: 5000 }, true, 'message icon-color-blue'],
  [{ isExpired: true }, false, 'message-open icon-color-grey'],
])('marks %j as unread: %s, with %s', (fields, isUnread, icon) => {
  // The fields of a case replace these as a whole, so `{ home: false }` leaves no entry for Ana.
  // The record is 1000 ms old: an expiration of 999 has passed by 1 ms, one of 5000 has 4 seconds
  // left.
  const usual = { type: 'CLIENT_APPLICATION', recipients: { Ana: false } };
  const record = {
    ...usual,
    itemTimestamp: NOW - 1000,
    ...fields,
  } as unknown as NotificationInformation;
  expect(getUnreadStatus(record, 'Ana')).toBe(isUnread);
  expect(getNotificationIcon(record, 'Ana')).toBe(`tn-icon-notifications-${icon}`);
});

// Whole days count, not hours: 23:59 on the 30th is two minutes before NOW but already yesterday.
// The 28th is 3 days back and 1 April is -1, and neither has a label.
it.each([
  ['2025-03-31T00:00', 'TODAY'],
  ['2025-03-30T23:59', 'YESTERDAY'],
  ['2025-03-29T23:59', 'SATURDAY'],
  ['2025-03-28T23:59', undefined],
  ['2025-04-01T00:00', undefined],
])('names the day of %s as %s', (time, label) => {
  expect(recentDay(new Date(time).getTime(), new Date(2025, 2, 31).getTime())).toBe(label);
});
