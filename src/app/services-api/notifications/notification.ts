import { BehaviorSubject } from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { NotificationManagerService as NotificationClient } from '../../../../codegen/tavrino-module/notifications';
import { NotificationInformation } from './notification-information';
import { attempt, body, send, sendCommand } from '../items/requests';

/** A message of the box to its users. */
export class Notification {
  /** Shared by all notifications, set once when the app starts. */
  static notificationApi: NotificationClient;

  readonly information = new BehaviorSubject<NotificationInformation | null>(null);
  /** The answer on its way to the box: a question takes only one. */
  readonly pendingAnswer = new BehaviorSubject<boolean | null>(null);
  /** The box may have changed it unheard. */
  mayBeOld = false;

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

  /** Answers with yes or OK, or with no or cancel, unless somebody has done so already. */
  acknowledgeNotification(response: boolean): Promise<void> {
    return attempt(async () => {
      if (this.pendingAnswer.value !== null) return;
      this.pendingAnswer.next(response);
      try {
        if (this.mayBeOld) await this.refresh();
        if (this.information.value?.acknowledgmentAnswer) return;
        await sendCommand(
          Notification.notificationApi.notificationAdminAcknowledgeNotification(
            body(this.id, response),
          ),
        );
        this.showAnswer(response);
      } catch (error) {
        this.mayBeOld = true; // the box may have taken it all the same
        throw error;
      } finally {
        this.pendingAnswer.next(null);
      }
    });
  }

  removeNotification(): Promise<void> {
    return sendCommand(Notification.notificationApi.notificationAdminRemove(body(this.id)));
  }

  /** Takes over what the box says. It may be older than an answer, which nobody takes back. */
  receive(record: NotificationInformation): void {
    const known = this.information.value;
    const isSameQuestion = known?.itemTimestamp === record.itemTimestamp;
    const answer = record.acknowledgmentAnswer ?? (isSameQuestion && known?.acknowledgmentAnswer);
    this.mayBeOld = false;
    this.information.next(answer ? { ...record, acknowledgmentAnswer: answer } : record);
  }

  private async refresh(): Promise<void> {
    const { result } = await send(
      Notification.notificationApi.notificationAdminGetNotificationById<NotificationInformation | null>(
        body(this.id),
      ),
    );
    if (result) this.receive(result);
  }

  /** The box has taken it; its event may come later, or be lost. */
  private showAnswer(answer: boolean): void {
    const record = this.information.value!;
    if (record.acknowledgmentAnswer) return;
    const recipients = { ...record.recipients, [this.configuration.username]: true };
    this.information.next({ ...record, recipients, acknowledgmentAnswer: { answer } });
  }
}
