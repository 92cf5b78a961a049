import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getIconFromResource } from '../../services-api/home-statuses/homestatus';
import { HomestatusManagerService } from '../../services-api/home-statuses/homestatus-manager.service';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';

/** All home statuses, of which an element names one. The home's current one isn't marked. */
@Component({
  selector: 'sq-home-status-choice',
  imports: [AsyncPipe, RoundButtonComponent, TranslatePipe],
  template: `
    @for (status of homeStatuses$ | async; track status.id) {
      <div>
        @if (status.information | async; as information) {
          @let name = information.itemName ?? '' | translate;
          <tn-round-button
            [icon]="getIconFromResource(information.itemData)"
            [label]="name"
            [activated]="status.id === selected()"
            (action)="choose.emit(status.id)"
          />
          <span aria-hidden="true">{{ name }}</span>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(4, minmax(0, 1fr));
      gap: var(--tn-space-m) var(--tn-space-xs);
      margin-top: var(--tn-space-m);
    }

    div {
      display: grid;
      justify-items: center;
      gap: var(--tn-space-s);
    }

    span {
      max-width: 100%;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeStatusChoiceComponent {
  readonly selected = input<string>();
  readonly choose = output<string>();

  protected readonly homeStatuses$ = inject(HomestatusManagerService).getAllItems();
  protected readonly getIconFromResource = getIconFromResource;
}
