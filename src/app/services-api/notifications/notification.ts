import { BehaviorSubject, Observable, throwError, timeout } from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { NotificationManagerService as NotificationClient } from '../../../../codegen/tavrino-module/notifications';
import { NotificationInformation } from './notification-information';
import { CONNECTION_TIME, noAnswer } from '../connection/command-order';
import { TavrinoError, TavrinoErrorType } from '../connection/tavrino-error';
import { attempt, body, send, sendCommand } from '../items/requests';
import { SharedRecord } from '../items/shared-record';

/** A message of the box to its users. */
export class Notification extends SharedRecord<NotificationInformation> {
  /** Shared by all notifications, set once when the app starts. */
  static notificationApi: NotificationClient;

  /** The answer on its way to the box: a question takes only one. */
  readonly pendingAnswer = new BehaviorSubject<boolean | null>(null);

  constructor(
    private readonly configuration: Configuration,
    readonly id: string,
  ) {
    super();
  }

  /** Counts as read at once. */
  readNotification(response: boolean): Promise<void> {
    return this.sendWith({ recipients: { [this.configuration.username]: true } }, () =>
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
        if (this.known?.acknowledgmentAnswer) return;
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

  /** What the box says may be older than an answer, which nobody takes back. */
  override receive(record: NotificationInformation | null): void {
    const answer = this.known?.acknowledgmentAnswer;
    const isSameQuestion = this.known?.itemTimestamp === record?.itemTimestamp;
    const isOlder = record && !record.acknowledgmentAnswer && answer && isSameQuestion;
    super.receive(isOlder ? { ...record, acknowledgmentAnswer: answer } : record);
  }

  /** An answer that has to wait for this would surprise its user, as any late command. */
  private async refresh(): Promise<void> {
    const answer$ =
      Notification.notificationApi.notificationAdminGetNotificationById<NotificationInformation | null>(
        body(this.id),
      );
    const { result } = await send(answer$.pipe(timeout({ first: CONNECTION_TIME, with: giveUp })));
    if (result) this.receive(result);
  }

  /** The box has taken it; its event may come later, or be lost. */
  private showAnswer(answer: boolean): void {
    if (this.known!.acknowledgmentAnswer) return;
    const recipients = { ...this.known!.recipients, [this.configuration.username]: true };
    this.change({ recipients, acknowledgmentAnswer: { answer } });
  }
}

function giveUp(): Observable<never> {
  const failure = noAnswer();
  SharedRecord.errorService.addError(new TavrinoError(failure, TavrinoErrorType.ServerError));
  return throwError(() => failure);
}
