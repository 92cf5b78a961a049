/*
 * Shows one sequence with its state and lets the user start or edit it. The template reads the
 * inherited information signal and draws nothing below the header until it has a value. Validity
 * decides whether a tap starts the sequence, while the lock decides whether the edit button gives
 * way to a notice, so a sequence can be startable and still not editable. Starting goes through
 * the inherited device, editing through the tablet's navigation.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { GroupService } from '../../services-api/groups/group.service';
import { DevicePage } from '../../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../../tavrino/device-views/generic/generic-details-extended.component';
import { SentNotice } from '../../tavrino/device-views/sent-notice';
import { DetailHeaderComponent } from '../../tavrino/frames/detail-header/detail-header.component';
import { isLocked, isRunning } from './sequence-state';

/** For how many milliseconds the page shows that the sequence was started. */
const LAUNCHED_TIME = 3000;

/** The page of a sequence, with buttons to start and edit it, or the reason why it can't be edited. */
@Component({
  selector: 'sq-vestrobe-detail',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, TranslatePipe],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      <tn-generic-details-extended
        [partOf]="this"
        [icon]="
          information.isValid ? 'tn-icon-sequence-play' : 'tn-icon-sequence-play icon-disable'
        "
        [buttonClass]="isRunning(information) ? 'buttonOn' : 'buttonOff'"
        [borderColor]="information.isValid ? color() : undefined"
        (select)="playSequence(information)"
      >
        <p class="extraMessages" role="status">
          @if (!information.isValid) {
            {{ (isLocked(information) ? 'INVALID_SEQUENCE' : 'INVALID_VESTROBE') | translate }}
          } @else {
            {{ (launched.shown() ? 'SEQUENCE_LAUNCHED' : 'SEQUENCES.TAP_TO_LAUNCH') | translate }}
          }
        </p>
      </tn-generic-details-extended>
      <footer class="tn-action-bar">
        @if (isLocked(information)) {
          <p class="tn-notice">
            <i class="tn-icon-interface-security-lock"></i>{{ 'SEQUENCE_LOCK' | translate }}
          </p>
        } @else if (!isSettingsOpen()) {
          <button type="button" class="tn-btn editButton" (click)="goToSequenceMain()">
            <i class="tn-icon-interface-edit"></i>{{ 'EDIT' | translate }}
          </button>
        }
      </footer>
    }
  `,
  styles: '.extraMessages { max-width: 36rem; margin: 0; font-size: var(--tn-text-name) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceDetailComponent extends DevicePage {
  /**
   * While this notice is shown, the text under the button says that the sequence was launched;
   * afterwards it invites a tap again.
   */
  protected readonly launched = new SentNotice(LAUNCHED_TIME);
  /**
   * Hides the edit button while the settings are open. It is undefined until the stream emits,
   * unless that happens on subscription, and undefined counts as closed.
   */
  protected readonly isSettingsOpen = toSignal(this.tablet.settings$);
  /**
   * Templates can reach only members of the class, so the imported functions are repeated as
   * fields.
   */
  protected readonly isRunning = isRunning;
  protected readonly isLocked = isLocked;
  private readonly groups = inject(GroupService);

  protected playSequence({ isValid }: DeviceInformation): void {
    // An invalid sequence is not sent to the device at all; the page already shows the reason in
    // place of the invitation to tap. The notice receives the result of play, so it belongs to
    // this one start.
    if (isValid) this.launched.show(this.device().play());
  }

  protected async goToSequenceMain(): Promise<void> {
    // Opened outside a group, the page falls back to the root group, because the editor needs a
    // group id in any case. If that lookup fails, the promise rejects and no page is opened.
    const groupId = this.group()?.id ?? (await firstValueFrom(this.groups.getRootUid()));
    // The order of the parameters matters: first the sequence, then the group.
    await this.tablet.pushDetail('sequence-main', [this.device().id, groupId]);
  }
}
