/*
 * Shows the notification's recipients and switches its channels, which are stored as a JSON list.
 * The inherited `saveNotification` merges the new list into the stored configuration, so the text
 * and the recipients stay as they are.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SequenceHeaderComponent } from '../../frame/sequence-header.component';
import { SequenceStepComponent } from '../../frame/sequence-step.component';
import { NotificationPage, channelsOf, recipientsOf } from './notification-page';

/** The page for a sequence's notification: text, recipients and channels. */
@Component({
  selector: 'sq-sequence-notification',
  imports: [SequenceHeaderComponent, SequenceStepComponent, TranslatePipe],
  templateUrl: './sequence-notification.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceNotificationComponent extends NotificationPage {
  /**
   * `SILENT` is missing here because it can't be switched by itself; `updateType` adds and removes
   * it.
   */
  protected readonly offeredChannels = [
    { kind: 'EMAIL', label: 'SEQUENCES.EMAIL', icon: 'tn-icon-notifications-message' },
    {
      kind: 'CLIENT_APPLICATION',
      label: 'SEQUENCES.PUSH_NOTIFICATION',
      icon: 'tn-icon-sequence-push',
    },
  ];
  protected readonly channels = computed(() => channelsOf(this.notification()));
  protected readonly recipients = computed(() => recipientsOf(this.notification()).join(', '));

  /** Switches a channel. Without any, `SILENT` is stored, which means the journal only. */
  protected updateType(kind: string, isOn: boolean): void {
    // Dropping `kind` here too avoids a duplicate when it is switched on twice. From `["SILENT"]`,
    // switching `EMAIL` on gives `["EMAIL"]`, and switching it off again gives `["SILENT"]`.
    const others = this.channels().filter((other) => other !== kind && other !== 'SILENT');
    const kinds = isOn ? [...others, kind] : others;
    this.saveNotification({ notificationTypes: JSON.stringify(kinds.length ? kinds : ['SILENT']) });
  }
}
