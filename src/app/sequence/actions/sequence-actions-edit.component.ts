import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ReorderItemComponent } from '../../tavrino/controls/reorder-item/reorder-item.component';
import {
  Move,
  ReorderListDirective,
  moved,
} from '../../tavrino/controls/reorder-item/reorder-list.directive';
import { DoneBarComponent } from '../../tavrino/frames/done-bar/done-bar.component';
import { LoadingComponent } from '../../tavrino/frames/loading/loading.component';
import { SequencePage } from '../frame/sequence-page';
import { SequenceAction, isNotification } from '../sequence-elements';
import { SequenceService } from '../sequence.service';
import { ActionLineComponent } from './action-line.component';

/** The page for moving and deleting actions. The notification isn't shown here, but keeps its position. */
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
    <tn-done-bar
      label="SEQUENCES.FINISH"
      [heading]="'MOBILE_WIDGET.EDIT_ACTIONS' | translate"
      (done)="close()"
    />
    <div class="tn-scroll tn-content">
      @if (!information()) {
        <tn-loading />
      } @else if (rows().length) {
        <div class="tn-list" tnReorderList (reorder)="reorderActions($event)">
          @for (row of rows(); track row.key) {
            <tn-reorder-item (remove)="removeAction($index)">
              <span class="label"
                ><sq-action-line [actionWithInformations]="row" [isReorderViewLabel]="true"
              /></span>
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
      padding: var(--tn-space-s) 0 var(--tn-space-s) var(--tn-space-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceActionsEditComponent extends SequencePage {
  private readonly sequences = inject(SequenceService);

  protected readonly rows = computed(() => {
    const shown = (this.information()?.actions ?? []).filter((one) => !isNotification(one));
    // Keys that stay the same when a row is moved. Actions that play a sequence have no id, and may occur twice: these
    // are numbered from the end, so that deleting one removes its own row, not that of the other.
    const names = shown.map(({ id, configuration }) => id ?? configuration.uid);
    return shown.map((action, index) => ({
      ...this.sequences.toActionRow(action),
      key: `${names[index]} ${names.slice(index + 1).filter((one) => one === names[index]).length}`,
    }));
  });

  protected reorderActions({ from, to }: Move): void {
    this.save(({ actions }) => ({
      actions: moved(actions, { from: placeOf(from, actions), to: placeOf(to, actions) }),
    }));
  }

  protected removeAction(row: number): void {
    this.save(({ actions }) => ({ actions: actions.toSpliced(placeOf(row, actions), 1) }));
  }

  protected close(): void {
    void this.tablet.popSettings();
  }
}

/** Index of a row's action in the whole list. */
const placeOf = (row: number, actions: SequenceAction[]) =>
  actions.flatMap((action, place) => (isNotification(action) ? [] : place))[row];
