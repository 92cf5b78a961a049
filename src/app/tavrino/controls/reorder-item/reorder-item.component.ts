/*
 * Shows one row of a reorderable list and connects it to the enclosing list directive. It neither
 * removes nor reorders data itself; the parent does that.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ItemComponent } from '../item/item.component';
import { RoundButtonComponent } from '../round-button/round-button.component';
import { ReorderListDirective } from './reorder-list.directive';

/**
 * Shared by all instances, so that each row gets its own id: `row-0`, `row-1` and so on.
 */
let rows = 0;

/** A row with buttons for removing and dragging it, for use in a `tnReorderList`. */
@Component({
  selector: 'tn-reorder-item',
  imports: [ItemComponent, RoundButtonComponent, TranslatePipe],
  templateUrl: './reorder-item.component.html',
  styleUrl: './reorder-item.component.scss',
  host: { role: 'group', '[attr.aria-labelledby]': 'labelId' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReorderItemComponent {
  readonly showReorder = input(true);
  readonly showRemove = input(true);

  /**
   * Carries no value, so the parent must know which row it listens to.
   */
  readonly remove = output();

  protected readonly labelId = `row-${rows++}`;

  /**
   * Null when no ancestor carries `tnReorderList`.
   */
  protected readonly list = inject(ReorderListDirective, { optional: true });
}
