import { BehaviorSubject, Observable, throwError, timeout } from 'rxjs';
import { Configuration } from '../../../../codegen/box-client';
import { NotificationManagerService as NotificationClient } from '../../../../codegen/tavrino-module/notifications';
import { NotificationInformation, hasExpired } from './notification-information';
import { ANSWER_TIME, noAnswer } from '../connection/command-order';
import { TavrinoError, TavrinoErrorType } from '../connection/tavrino-error';
import { attempt, body, send, sendCommand } from '../items/requests';
import { SharedRecord } from '../items/shared-record';

/** A message of the box to its users, which may ask for an answer. */
export class Notification extends SharedRecord<NotificationInformation> {
  /** Shared by all notifications, set once when the app starts. */
  static notificationApi: NotificationClient;

  /** The answer that is being sent. A question can only be answered once. */
  readonly pendingAnswer = new BehaviorSubject<boolean | null>(null);

  constructor(
    private readonly configuration: Configuration,
    readonly id: string,
  ) {
    super();
  }

  /** Marks it as read. Shown at once. */
  readNotification(response: boolean): Promise<void> {
    return this.sendWith({ recipients: { [this.configuration.username]: true } }, () =>
      Notification.notificationApi.notificationAdminReadNotification(body(this.id, response)),
    );
  }

  /** Answers with yes or OK (true), or no or cancel (false), unless it is answered or expired. */
  acknowledgeNotification(response: boolean): Promise<void> {
    return attempt(async () => {
      if (this.pendingAnswer.value !== null) return;
      this.pendingAnswer.next(response);
      try {
        if (this.mayBeOld) await this.refresh();
        if (this.known?.acknowledgmentAnswer || hasExpired(this.known)) return;
        await sendCommand(
          Notification.notificationApi.notificationAdminAcknowledgeNotification(
            body(this.id, response),
          ),
        );
        this.showAnswer(response);
      } catch (error) {
        this.mayBeOld = true; // the box may have received it nevertheless
        throw error;
      } finally {
        this.pendingAnswer.next(null);
      }
    });
  }

  removeNotification(): Promise<void> {
    return sendCommand(Notification.notificationApi.notificationAdminRemove(body(this.id)));
  }

  /** Keeps a known answer, since a response may be older, and an answer can't be withdrawn. */
  override receive(record: NotificationInformation | null): void {
    const answer = this.known?.acknowledgmentAnswer;
    const isSameQuestion = this.known?.itemTimestamp === record?.itemTimestamp;
    const isOlder = record && !record.acknowledgmentAnswer && answer && isSameQuestion;
    super.receive(isOlder ? { ...record, acknowledgmentAnswer: answer } : record, Infinity);
  }

  /** Reads it again before an answer is sent, within a time limit: a late answer would surprise the user. */
  private async refresh(): Promise<void> {
    const answer$ =
      Notification.notificationApi.notificationAdminGetNotificationById<NotificationInformation | null>(
        body(this.id),
      );
    const { result } = await send(answer$.pipe(timeout({ first: ANSWER_TIME, with: giveUp })));
    if (result) this.receive(result);
  }

  /** Shows an accepted answer without waiting for the event. */
  private showAnswer(answer: boolean): void {
    if (this.known!.acknowledgmentAnswer) return;
    const recipients = { ...this.known!.recipients, [this.configuration.username]: true };
    this.takeReport({ recipients, acknowledgmentAnswer: { answer } });
  }
}

function giveUp(): Observable<never> {
  const failure = noAnswer();
  SharedRecord.errorService.addError(new TavrinoError(failure, TavrinoErrorType.ServerError));
  return throwError(() => failure);
}
