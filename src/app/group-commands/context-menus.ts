import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { GroupService } from '../services-api/groups/group.service';
import { closeWithGroup } from '../tavrino/frames/close-when-missing';
import { ContextMenuSkeletonComponent } from '../tavrino/frames/context-menu-skeleton/context-menu-skeleton.component';
import { CommandSentComponent } from './buttons/command-sent.component';
import { GroupLightsButtonsComponent } from './buttons/group-lights-buttons.component';
import { GroupShuttersButtonsComponent } from './buttons/group-shutters-buttons.component';
import { GroupThermostatsButtonsComponent } from './buttons/group-thermostats-buttons.component';

// The menus of group commands, in bottom sheets. They stay open after a command

function groupOfPage() {
  const { groupId } = inject(ActivatedRoute).snapshot.params;
  closeWithGroup(groupId);
  return inject(GroupService).get(groupId)!;
}

@Component({
  selector: 'gc-all-lights-context-menu',
  imports: [ContextMenuSkeletonComponent, GroupLightsButtonsComponent, TranslatePipe],
  template: `
    <tn-context-menu-skeleton [label]="'GROUP_LIGHTS' | translate">
      <gc-group-lights-buttons
        class="content"
        [group]="group"
        (switchOn)="group.switchOn()"
        (switchOff)="group.switchOff()"
      />
    </tn-context-menu-skeleton>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllLightsContextMenuComponent {
  protected readonly group = groupOfPage();
}

@Component({
  selector: 'gc-all-shutters-context-menu',
  imports: [ContextMenuSkeletonComponent, GroupShuttersButtonsComponent, TranslatePipe],
  template: `
    <tn-context-menu-skeleton [label]="'GROUP_SHUTTERS' | translate">
      <gc-group-shutters-buttons
        class="content"
        [group]="group"
        (open)="group.open()"
        (stop)="group.stop()"
        (close)="group.close()"
      />
    </tn-context-menu-skeleton>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllShuttersContextMenuComponent {
  protected readonly group = groupOfPage();
}

@Component({
  selector: 'gc-all-thermostats-context-menu',
  imports: [
    CommandSentComponent,
    ContextMenuSkeletonComponent,
    GroupThermostatsButtonsComponent,
    TranslatePipe,
  ],
  template: `
    <tn-context-menu-skeleton [label]="'GROUP_THERMOSTATS' | translate">
      <gc-command-sent #sent class="content" />
      <gc-group-thermostats-buttons
        class="buttons"
        [group]="group"
        (select)="sent.notice.show($event)"
      />
    </tn-context-menu-skeleton>
  `,
  styles: 'gc-command-sent { margin: var(--tn-space-l) 0 calc(-1 * var(--tn-space-l)) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllThermostatsContextMenuComponent {
  protected readonly group = groupOfPage();
}
