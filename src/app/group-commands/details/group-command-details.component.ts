import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { GroupService } from '../../services-api/groups/group.service';
import { FAVORITE_TYPE } from '../../services-api/users/favorite';
import { closeWithGroup } from '../../tavrino/frames/close-when-missing';
import { LoadingPageComponent } from '../../tavrino/frames/loading/loading-page.component';
import { GroupLightsDetailsComponent } from './group-lights-details.component';
import { GroupShuttersDetailsComponent } from './group-shutters-details.component';
import { GroupThermostatsDetailsComponent } from './group-thermostats-details.component';

/** The page of one group command: the details of its kind. */
@Component({
  selector: 'gd-group-command-details',
  imports: [
    GroupLightsDetailsComponent,
    GroupShuttersDetailsComponent,
    GroupThermostatsDetailsComponent,
    LoadingPageComponent,
  ],
  template: `
    @let groupId = parameters()['groupId'];
    @if (information()) {
      @switch (+parameters()['favoriteType']) {
        @case (types.ALL_LIGHTS) {
          <gc-group-lights-details [groupId]="groupId" />
        }
        @case (types.ALL_SHUTTTERS) {
          <gc-group-shutters-details [groupId]="groupId" />
        }
        @case (types.ALL_THERMOSTATS) {
          <gc-group-thermostats-details [groupId]="groupId" />
        }
      }
    } @else {
      <tn-loading-page />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GroupCommandDetailsComponent {
  protected readonly parameters = toSignal(inject(ActivatedRoute).params, { requireSync: true });
  protected readonly types = FAVORITE_TYPE;
  protected readonly information = toSignal(
    inject(GroupService).get(this.parameters()['groupId'])!.information,
  );

  constructor() {
    closeWithGroup(this.parameters()['groupId']);
  }
}
