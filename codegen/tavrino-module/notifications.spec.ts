/*
 * Checks the requests of the notification client, which is bound to one fixed item. The table
 * mixes reads, getters and operations in alphabetical order, so the verb and path show which kind
 * a method is. `notificationAdminGetNotificationById` is an operation sent as PUT, while
 * `notificationAdminGetterAllNotifications` is a GET of a property.
 */
import { itSends } from '../testing/client-requests';
import { NotificationManagerService } from './notifications';

itSends(
  NotificationManagerService,
  'fim:notifications:NotificationAdmin',
  `
  notificationAdminAcknowledgeNotification  PUT /operations/acknowledgeNotification
  notificationAdminExpiration               PUT /operations/expiration
  notificationAdminGetItem                  GET
  notificationAdminGetNotificationById      PUT /operations/getNotificationById
  notificationAdminGetOperations            GET /operations
  notificationAdminGetProperties            GET /properties
  notificationAdminGetProperty              GET /properties/{PROPERTY}
  notificationAdminGetterAllNotifications   GET /properties/allNotifications
  notificationAdminReadNotification         PUT /operations/readNotification
  notificationAdminRemove                   PUT /operations/remove
  notificationAdminRemoveAll                PUT /operations/removeAll
  notificationAdminRemoveByIds              PUT /operations/removeByIds
  notificationAdminSendNotification         PUT /operations/sendNotification
  `,
);
