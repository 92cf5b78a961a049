/*
 * Shows the home statuses as captioned buttons and opens the sequences of the chosen one in the
 * detail pane. The list is one stream, and each status has another for its information, so an
 * entry stays empty until its own information arrives. Before the list has been delivered, the
 * page looks the same as for an empty list.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getIconFromResource } from '../services-api/home-statuses/homestatus';
import { HomestatusManagerService } from '../services-api/home-statuses/homestatus-manager.service';
import { TabletService } from '../tablet.service';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';
import { NoItemsComponent } from '../tavrino/frames/no-items/no-items.component';

/** The page with all home statuses. Each opens its list of sequences; the active one is set on the dashboard. */
@Component({
  selector: 'hs-my-home-status',
  imports: [
    AsyncPipe,
    MasterPageComponent,
    MultilineDirective,
    NoItemsComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  template: `
    <tn-master-page [heading]="'HOME_STATUS' | translate">
      <p class="tn-hint">{{ 'HOME_STATUS_TEXT' | translate }}</p>
      @let statuses = statuses$ | async;
      @if (statuses?.length) {
        <div class="tn-card tn-quarters">
          @for (status of statuses; track status.id) {
            <div class="tn-captioned">
              @if (status.information | async; as information) {
                @let name = information.itemName ?? '' | translate;
                <tn-round-button
                  [icon]="getIconFromResource(information.itemData)"
                  [label]="name"
                  (action)="openSequences(status.id)"
                />
                <div aria-hidden="true" tnMultiline="2">{{ name }}</div>
              }
            </div>
          }
        </div>
      } @else {
        <tn-no-items />
      }
    </tn-master-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyHomeStatusComponent {
  /**
   * Kept in a field because the async pipe subscribes anew whenever it is handed a different
   * observable, as a call in the template might do.
   */
  protected readonly statuses$ = this.homeStatuses.getAllItems();
  /**
   * A template reaches only members of its class, so the imported function needs this field.
   */
  protected readonly getIconFromResource = getIconFromResource;

  constructor(
    private readonly homeStatuses: HomestatusManagerService,
    private readonly tablet: TabletService,
  ) {}

  /**
   * The id fills `:homestatusId` in the route `sequencesList/:homestatusId`, so the name and the
   * single parameter must agree with it.
   */
  protected openSequences(id: string): void {
    void this.tablet.pushDetail('sequencesList', [id]);
  }
}
