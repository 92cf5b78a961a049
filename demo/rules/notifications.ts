/*
 * Keeps all notifications in one map on a single admin item, and tells clients about each change
 * with an event. Changes are written to the map first and announced afterwards, so whoever reacts
 * to an event finds the new state. A notification is sent, then read or acknowledged per user, and
 * it expires by timer or on demand.
 */
import { randomUUID } from 'node:crypto';
import { Home, Properties } from '../box/home';
import { Refusal } from '../box/refusal';
import { USERS } from '../box/users';
import { Call, flag, operation, Operations, text, texts } from './operation';

const ADMIN = 'fim:notifications:NotificationAdmin';

/** Operations of notifications. They send events of their own, not changed properties. */
export const notificationOperations: Operations = {
  getNotificationById: operation([text], ({ home }, id) => all(home)[id] ?? null),
  readNotification: operation([text, flag], (call, id) => update(call, id, readBy(call, id))),
  acknowledgeNotification: operation([text, flag], (call, id, answer) =>
    update(call, id, { ...readBy(call, id), acknowledgmentAnswer: { answer } }),
  ),
  remove: operation([text], ({ home }, id) => {
    // Unknown ids are skipped without a refusal, and the event is sent all the same.
    keep(home, [id]);
    sendEvent(home, { operationName: 'remove', id });
  }),
  removeByIds: operation([texts], ({ home }, ids) => {
    keep(home, ids);
    sendEvent(home, { operationName: 'removeByIds', ids });
  }),
};

/**
 * Fields in `given` override the defaults. Nobody has read the notification at first, so each
 * login starts with false. An expiration of 0 means that no timer is set.
 */
export function sendNotification(home: Home, given: Properties): string {
  const id = randomUUID();
  const notification: Properties = {
    title: '',
    message: '',
    type: 'CLIENT_APPLICATION',
    priority: 'NORMAL',
    recipients: Object.fromEntries(USERS.map(({ login }) => [login, false])),
    acknowledgmentType: 'OK',
    acknowledgmentAnswer: null,
    expiration: 0,
    itemTimestamp: Date.now(),
    isExpired: false,
    resources: [],
    ...given,
  };
  store(home, id, notification);
  sendEvent(home, { operationName: 'sendNotification', id, notification });
  const lifetime = Number(notification['expiration']);
  if (lifetime) home.later(lifetime, () => expire(home, id));
  return id;
}

/** Expires a notification; without an id, the latest one. */
export function expire(home: Home, id = Object.keys(all(home)).at(-1) ?? ''): void {
  const notification = all(home)[id];
  // The notification may have been removed before its timer fires.
  if (!notification) return;
  // At least 1, because an expiration of 0 would mean that it never expires. A notification sent
  // with 0 and expired after 4200 ms gets 4200; one that had a lifetime keeps it.
  const age = Math.max(1, Date.now() - Number(notification['itemTimestamp']));
  const expired = {
    ...notification,
    isExpired: true,
    expiration: notification['expiration'] || age,
  };
  store(home, id, expired);
  sendEvent(home, { operationName: 'expiration', id, notification: expired });
}

/**
 * Marks only the calling user as a reader and keeps the marks of the others.
 */
function readBy({ home, login }: Call, id: string): Properties {
  const { recipients } = find(home, id);
  return { recipients: { ...(recipients as Properties), [login]: true } };
}

/**
 * Merges the changes into the notification and refuses unknown ids. Acknowledging comes through
 * here too, so its event is also called readNotification.
 */
function update({ home }: Call, id: string, changes: Properties): void {
  const notification = { ...find(home, id), ...changes };
  store(home, id, notification);
  sendEvent(home, { operationName: 'readNotification', id, notification });
}

function find(home: Home, id: string): Properties {
  const notification = all(home)[id];
  if (!notification) throw new Refusal(404, `There is no notification ${id}`);
  return notification;
}

function all(home: Home): Record<string, Properties> {
  return home.get(ADMIN).properties['allNotifications'] as Record<string, Properties>;
}

/**
 * Replaces the whole map. A known id keeps its place and a new one goes to the end, which is how
 * `expire` finds the latest.
 */
function store(home: Home, id: string, notification: Properties): void {
  home.get(ADMIN).properties['allNotifications'] = { ...all(home), [id]: notification };
}

function keep(home: Home, removed: string[]): void {
  const rest = Object.entries(all(home)).filter(([id]) => !removed.includes(id));
  home.get(ADMIN).properties['allNotifications'] = Object.fromEntries(rest);
}

function sendEvent(home: Home, fields: Properties): void {
  home.sendEvent('OPERATION_EXECUTED', home.get(ADMIN), fields);
}
