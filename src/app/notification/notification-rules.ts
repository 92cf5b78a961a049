import dayjs from 'dayjs';
import { NotificationInformation } from '../services-api/notifications/notification-information';

const WEEKDAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** The texts of the answers that a question takes, the negative one first. */
const ANSWERS: Record<string, { label: string; answer: boolean }[]> = {
  WAIT_OK: [{ label: 'OK', answer: true }],
  WAIT_OK_CANCEL: [
    { label: 'CANCEL', answer: false },
    { label: 'OK', answer: true },
  ],
  WAIT_YES_NO: [
    { label: 'NO', answer: false },
    { label: 'YES', answer: true },
  ],
};

export const answersTo = ({ acknowledgmentType }: NotificationInformation) =>
  ANSWERS[acknowledgmentType] ?? [];

/** The text of the answer that somebody has given. */
export function answerLabel(record: NotificationInformation): string {
  const answers = answersTo(record);
  return (record.acknowledgmentAnswer?.answer ? answers.at(-1) : answers[0])?.label ?? '';
}

export function isExpired(record: NotificationInformation): boolean {
  if (record.expiration === 0) return false;
  const end = record.expiration ? record.itemTimestamp + record.expiration : Infinity;
  return !!record.isExpired || Date.now() > end;
}

/** Whether somebody may still answer it. */
export const awaitsAnswer = (record: NotificationInformation): boolean =>
  answersTo(record).length > 0 && !record.acknowledgmentAnswer && !isExpired(record);

export const hasNotRead = ({ recipients }: NotificationInformation, login: string): boolean =>
  Object.hasOwn(recipients ?? {}, login) && !recipients[login];

/** Whether it still concerns this user. */
export const getUnreadStatus = (record: NotificationInformation, login: string): boolean =>
  record.type === 'CLIENT_APPLICATION' &&
  hasNotRead(record, login) &&
  !record.acknowledgmentAnswer &&
  !isExpired(record);

export function envelope({ priority }: NotificationInformation, isClosed: boolean): string {
  const icon = isClosed ? 'tn-icon-notifications-message' : 'tn-icon-notifications-message-open';
  if (priority === 'HIGH') return `${icon} icon-color-red`;
  return `${icon} ${isClosed ? 'icon-color-blue' : 'icon-color-grey'}`;
}

/** In the journal an envelope stays closed until the user has read it, answered or not. */
export function getNotificationIcon(record: NotificationInformation, login: string): string {
  const isForApp = record.type !== 'EMAIL' && record.type !== 'SILENT';
  return envelope(record, isForApp && hasNotRead(record, login) && !isExpired(record));
}

/** The key of the name of today and of the two days before. */
export function recentDay(timestamp: number): string | undefined {
  const date = dayjs(timestamp);
  const days = dayjs().startOf('day').diff(date.startOf('day'), 'day');
  return ['TODAY', 'YESTERDAY', WEEKDAYS[date.day()]][days];
}

export const timeOf = (timestamp: number): string => dayjs(timestamp).format('HH:mm');
