import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupService } from '../../../services-api/groups/group.service';
import { LoadingComponent } from '../loading/loading.component';

/** Shown in place of an empty list. Until the box has answered, it shows loading dots instead of the text. */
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
  /** Translation key of the text. */
  readonly text = input<string>();

  protected readonly isHomeKnown = toSignal(inject(GroupService).isHomeKnown());
}
