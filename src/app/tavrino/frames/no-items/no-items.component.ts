import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupService } from '../../../services-api/groups/group.service';
import { LoadingComponent } from '../loading/loading.component';

/** Stands for an empty list of the home's items. That there are none, it says only once the box has answered. */
@Component({
  selector: 'tn-no-items',
  imports: [LoadingComponent, TranslatePipe],
  template: `
    @if (!isHomeKnown()) {
      <tn-loading />
    } @else if (text(); as text) {
      <p class="tn-empty"><i [class]="icon()"></i>{{ text | translate }}</p>
    }
  `,
  styles: ':host { display: contents }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoItemsComponent {
  readonly icon = input<string>();
  /** The key of a text. */
  readonly text = input<string>();

  protected readonly isHomeKnown = toSignal(inject(GroupService).isHomeKnown());
}
