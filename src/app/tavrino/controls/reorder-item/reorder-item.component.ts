import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonReorder } from '@ionic/angular/ion-reorder';
import { TranslatePipe } from '@ngx-translate/core';
import { ItemComponent } from '../item/item.component';
import { MultilineDirective } from '../../format/multiline.directive';
import { RoundButtonComponent } from '../round-button/round-button.component';
import { moveByKey } from './move-by-key';

/** A row of an editing list, to be placed in an `ion-reorder-group`. */
@Component({
  selector: 'tn-reorder-item',
  imports: [IonReorder, ItemComponent, MultilineDirective, RoundButtonComponent, TranslatePipe],
  templateUrl: './reorder-item.component.html',
  styleUrl: './reorder-item.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReorderItemComponent {
  readonly showReorder = input(true);
  readonly showRemove = input(true);

  readonly remove = output();

  protected readonly moveByKey = moveByKey;
}
