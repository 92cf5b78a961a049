import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReorderItemComponent } from '../../tavrino/controls/reorder-item/reorder-item.component';
import {
  Move,
  ReorderListDirective,
  moved,
} from '../../tavrino/controls/reorder-item/reorder-list.directive';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { SequencePage } from '../frame/sequence-page';
import { ActionWithInformations, isNotification } from '../sequence-elements';
import { SequenceService } from '../sequence-service';
import { ActionLineComponent } from './action-line.component';
import { DoneBarComponent } from './done-bar.component';

/** Puts the actions of a sequence in order, and removes them. The notification has no row, but keeps a place. */
@Component({
  selector: 'sq-sequence-actions-edit',
  imports: [
    ActionLineComponent,
    DoneBarComponent,
    LoadingComponent,
    ReorderItemComponent,
    ReorderListDirective,
    TranslatePipe,
  ],
  template: `
    <sq-done-bar [heading]="'MOBILE_WIDGET.EDIT_ACTIONS' | translate" (done)="close()" />
    <div class="tn-scroll tn-content">
      @if (!information()) {
        <tn-loading />
      } @else if (rows().length) {
        <div class="tn-list" tnReorderList (reorder)="reorderActions($event)">
          @for (row of rows(); track row.key) {
            <tn-reorder-item (remove)="removeAction(row)">
              <span class="label"><sq-action-line [actionWithInformations]="row" /></span>
            </tn-reorder-item>
          }
        </div>
        <p class="tn-hint">{{ 'SEQUENCES.ACTIONS.REORDER_HINT' | translate }}</p>
      } @else {
        <p class="tn-empty">
          <i class="tn-icon-interface-check"></i>{{ 'SEQUENCES.ACTIONS.NONE' | translate }}
        </p>
      }
    </div>
  `,
  styles: `
    .label {
      display: flex;
      align-items: center;
      gap: var(--tn-space-s);
      padding-block: var(--tn-space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceActionsEditComponent extends SequencePage {
  private readonly sequences = inject(SequenceService);

  protected readonly rows = computed(() => {
    const shown = (this.information()?.actions ?? []).filter((one) => !isNotification(one));
    // A row keeps its key when it moves. Actions that play a sequence have no id, and may come twice.
    const names = shown.map(({ id, configuration }) => id ?? configuration.uid);
    return shown.map((action, index) => ({
      ...this.sequences.toActionRow(action),
      key: `${names[index]} ${names.slice(0, index).filter((one) => one === names[index]).length}`,
    }));
  });

  protected reorderActions({ from, to }: Move): void {
    this.save(({ actions }) => {
      const places = actions.flatMap((action, place) => (isNotification(action) ? [] : place));
      return { actions: moved(actions, { from: places[from], to: places[to] }) };
    });
  }

  protected removeAction({ action }: ActionWithInformations): void {
    this.save(({ actions }) => ({ actions: actions.filter((other) => other !== action) }));
  }

  protected close(): void {
    void this.tablet.popSettings();
  }
}
