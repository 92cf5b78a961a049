/*
 * Shows the buttons as a list in which they can be moved or removed. The list is read from the
 * widget service as a signal and both operations go back to that service, so the page keeps no
 * order of its own. A removal is called straight from the template, while a move passes through
 * reorderActions. Closing has nothing to save, as the changes have already been handed over.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { ReorderItemComponent } from '../../tavrino/controls/reorder-item/reorder-item.component';
import {
  Move,
  ReorderListDirective,
  moved,
} from '../../tavrino/controls/reorder-item/reorder-list.directive';
import { MultilineDirective } from '../../tavrino/format/multiline.directive';
import { DoneBarComponent } from '../../tavrino/frames/done-bar/done-bar.component';
import { TabletService } from '../../tablet.service';
import { MobileWidgetService } from '../mobile-widget.service';
import { ActionTileComponent } from './action-tile.component';

/** Orders and removes the buttons. */
@Component({
  selector: 'mmw-my-mobile-widgets-edit',
  imports: [
    ActionTileComponent,
    DoneBarComponent,
    MultilineDirective,
    ReorderItemComponent,
    ReorderListDirective,
    TranslatePipe,
  ],
  template: `
    <tn-done-bar label="OK" [heading]="'MOBILE_WIDGET.EDIT_ACTIONS' | translate" (done)="close()" />
    <div class="tn-scroll tn-content">
      <div class="tn-list" tnReorderList (reorder)="reorderActions($event)">
        @for (action of actions(); track action.id) {
          <tn-reorder-item (remove)="widgets.removeAction(action)">
            <mmw-action-tile class="icon" [action]="action" />
            <span class="label" tnMultiline="2">{{ action.name }}</span>
          </tn-reorder-item>
        } @empty {
          <div class="tn-row">
            <span class="tn-row-value">{{ 'NAVIGATION.NOTHING_TO_ORDER' | translate }}</span>
          </div>
        }
      </div>
    </div>
  `,
  styles: '.icon { margin: -1.4rem; scale: 0.65 }',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyMobileWidgetsEditComponent {
  /**
   * With requireSync, getActions has to emit during the subscription, or toSignal throws. In
   * return the signal is never undefined, which reorderActions relies on.
   */
  protected readonly actions = toSignal(this.widgets.getActions(), { requireSync: true });

  constructor(
    protected readonly widgets: MobileWidgetService,
    private readonly tablet: TabletService,
  ) {}

  /**
   * Hands over the complete list in its new order, not the single move.
   */
  protected reorderActions(move: Move): void {
    this.widgets.setActions(moved(this.actions(), move));
  }

  /**
   * Goes back rather than pushing a page, unlike the setup pages, which push the list.
   */
  protected close(): void {
    this.tablet.back();
  }
}
