import dayjs from 'dayjs';
import {
  NotificationInformation,
  hasExpired,
} from '../services-api/notifications/notification-information';

const WEEKDAYS = ['SUNDAY', 'MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY'];

/** The possible answers to each kind of question, the negative one first. */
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

/** Translation key of the given answer. */
export function answerLabel(record: NotificationInformation): string {
  const answers = answersTo(record);
  return (record.acknowledgmentAnswer?.answer ? answers.at(-1) : answers[0])?.label ?? '';
}

export function isExpired(record: NotificationInformation): boolean {
  const end = record.expiration ? record.itemTimestamp + record.expiration : Infinity;
  return hasExpired(record) || Date.now() > end;
}

/** Whether it can still be answered. */
export const awaitsAnswer = (record: NotificationInformation): boolean =>
  answersTo(record).length > 0 && !record.acknowledgmentAnswer && !isExpired(record);

export const hasNotRead = ({ recipients }: NotificationInformation, login: string): boolean =>
  Object.hasOwn(recipients ?? {}, login) && !recipients[login];

/** Whether it is unread by this user. */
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

/** The icon in the journal: a closed envelope until the user has read it, whether it is answered or not. */
export function getNotificationIcon(record: NotificationInformation, login: string): string {
  const isForApp = record.type !== 'EMAIL' && record.type !== 'SILENT';
  return envelope(record, isForApp && hasNotRead(record, login) && !isExpired(record));
}

/** Translation key for today, which began at `today`, and the two days before; undefined for other days. */
export function recentDay(timestamp: number, today: number): string | undefined {
  const date = dayjs(timestamp);
  const days = dayjs(today).diff(date.startOf('day'), 'day');
  return ['TODAY', 'YESTERDAY', WEEKDAYS[date.day()]][days];
}

export const timeOf = (timestamp: number): string => dayjs(timestamp).format('HH:mm');
