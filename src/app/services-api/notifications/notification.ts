import { BehaviorSubject } from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { NotificationManagerService as NotificationClient } from '../../../../codegen/tavrino-module/notifications';
import { NotificationInformation } from './notification-information';
import { body, sendCommand } from '../items/requests';

/** A message of the box to its users. */
export class Notification {
  /** Shared by all notifications, set once when the app starts. */
  static notificationApi: NotificationClient;

  readonly information = new BehaviorSubject<NotificationInformation | null>(null);

  constructor(
    private readonly configuration: Configuration,
    readonly id: string,
  ) {}

  /** Counts as read at once. */
  readNotification(response: boolean): Promise<void> {
    const recipients = { [this.configuration.username]: true };
    this.information.next({ ...this.information.value!, recipients });
    return sendCommand(
      Notification.notificationApi.notificationAdminReadNotification(body(this.id, response)),
    );
  }

  /** Answers with yes or OK, or with no or cancel. */
  acknowledgeNotification(response: boolean): Promise<void> {
    return sendCommand(
      Notification.notificationApi.notificationAdminAcknowledgeNotification(
        body(this.id, response),
      ),
    );
  }

  removeNotification(): Promise<void> {
    return sendCommand(Notification.notificationApi.notificationAdminRemove(body(this.id)));
  }
}
