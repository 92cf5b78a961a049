import { Directive, computed, effect, untracked } from '@angular/core';
import { parseList } from '../../../utils/parse-list';
import { SequencePage } from '../../frame/sequence-page';
import { SequenceAction, isNotification } from '../../sequence-elements';

export const recipientsOf = (notification: SequenceAction | undefined) =>
  parseList<string>(notification?.configuration.recipients) ?? [];

export const channelsOf = (notification: SequenceAction | undefined) =>
  parseList<string>(notification?.configuration.notificationTypes) ?? [];

/** Base class of the pages for a sequence's notification. If other clients have stored several, it edits the first. */
@Directive()
export abstract class NotificationPage extends SequencePage {
  protected readonly notification = computed(() =>
    this.information()?.actions.find(isNotification),
  );

  constructor() {
    super();
    // After it was deleted, or the box has refused a new one. In its place, so that the browser can go further back
    effect(() => {
      const isGone = this.information() && !this.notification();
      if (isGone && this.pageState.shown()) untracked(() => this.goToMain({ replaceUrl: true }));
    });
  }

  protected saveNotification(change: SequenceAction['configuration']): void {
    const former = this.notification();
    if (!former) return;
    const configuration = { ...former.configuration, ...change };
    this.saveAction({ ...former, configuration }, isNotification);
  }
}
