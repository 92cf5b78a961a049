/*
 * Shows a round button for each home status and emits the id of the tapped one. It keeps no choice
 * of its own: the parent has to pass the new id back as `selected` before the button is
 * highlighted. Each status loads its information separately, so its tile stays blank until then.
 * The message for an empty list also appears while the list itself hasn't arrived.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getIconFromResource } from '../../services-api/home-statuses/homestatus';
import { HomestatusManagerService } from '../../services-api/home-statuses/homestatus-manager.service';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { MultilineDirective } from '../../tavrino/format/multiline.directive';
import { NoItemsComponent } from '../../tavrino/frames/no-items/no-items.component';

/** The list for choosing a home status. The active one isn't marked. */
@Component({
  selector: 'sq-home-status-choice',
  imports: [AsyncPipe, MultilineDirective, NoItemsComponent, RoundButtonComponent, TranslatePipe],
  template: `
    @for (status of homeStatuses$ | async; track status.id) {
      <div class="tn-captioned">
        @if (status.information | async; as information) {
          @let name = information.itemName ?? '' | translate;
          <tn-round-button
            [icon]="getIconFromResource(information.itemData)"
            [label]="name"
            [activated]="status.id === selected()"
            (action)="choose.emit(status.id)"
          />
          <div aria-hidden="true" tnMultiline="2">{{ name }}</div>
        }
      </div>
    } @empty {
      <tn-no-items icon="tn-icon-sequence-home-status" text="HOME_STATUS_EMPTY" />
    }
  `,
  styles: ':host:has(tn-no-items) { background: none }',
  host: { class: 'tn-card tn-quarters' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeStatusChoiceComponent {
  /**
   * Compared with each status's id; while it is undefined, no button is highlighted.
   */
  readonly selected = input<string>();
  readonly choose = output<string>();

  protected readonly homeStatuses$ = inject(HomestatusManagerService).getAllItems();
  /**
   * A template can reach only members of its class, so the imported function needs this field.
   */
  protected readonly getIconFromResource = getIconFromResource;
}
