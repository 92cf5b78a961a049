/*
 * Declares the client of the item that manages notifications. `allNotifications` is a getter
 * without a setter, so the list is changed through operations such as `remove` or
 * `sendNotification`.
 */
import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class NotificationManagerService extends itemClient({
  uid: 'fim:notifications:NotificationAdmin',
  prefix: 'notificationAdmin',
  reads: ITEM_READS,
  operations: [
    'acknowledgeNotification',
    'expiration',
    'getNotificationById',
    'readNotification',
    'remove',
    'removeAll',
    'removeByIds',
    'sendNotification',
  ],
  getters: ['allNotifications'],
}) {}
