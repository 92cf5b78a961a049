/*
 * Shows a home status as an icon and a name, for a row that either requires the status or excludes
 * it. The uid leads to the status object, and the template subscribes to its information with
 * `async`, so the row follows later changes of name or icon. Until the information arrives, the
 * tile stays empty and the name is blank.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { HomestatusManagerService } from '../../../services-api/home-statuses/homestatus-manager.service';
import { RoundButtonComponent } from '../../../tavrino/controls/round-button/round-button.component';

/** The content of the row for an action or condition with a home status. */
@Component({
  selector: 'sq-sequence-home-status-action-line',
  imports: [AsyncPipe, RoundButtonComponent, TranslatePipe],
  template: `
    @let status = homeStatus()?.information | async;
    <span class="tn-small-tile" inert>
      @if (status) {
        @let icon = status.itemData?.icon;
        <tn-round-button
          [icon]="icon ? 'tn-icon-home-status-' + icon : ''"
          [clickable]="false"
          [activated]="true"
        />
      }
    </span>
    <span class="tn-row-text beside">
      @let name = status?.itemName ?? '' | translate;
      <b>{{ 'SEQUENCES.HOME_STATUS.LABEL' | translate }}</b>&ngsp;<span class="words">{{
        isExcluded() ? ('SEQUENCES.OPERATIONS.CONDITION.NOT' | translate: { state: name }) : name
      }}</span>
    </span>
  `,
  styleUrl: '../../rows/row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceHomeStatusActionLineComponent {
  readonly homeStatusUid = input<string>();
  /**
   * When true, the name is put into the translated "not" text as `state` instead of being shown
   * alone.
   */
  readonly isExcluded = input(false);

  /**
   * Evaluated only when the template first reads it, thus after the constructor has set
   * `homeStatuses`.
   */
  protected readonly homeStatus = computed(() => this.homeStatuses.get(this.homeStatusUid()));

  constructor(private readonly homeStatuses: HomestatusManagerService) {}
}
