/*
 * Tracks the rooms that contain the given sequence and puts the sequence back into a room once it
 * has none left. The sequence input feeds two streams, its rooms and its existence, and the
 * constructor combines them with the page's visibility and the state of the group data. Removal by
 * the user goes through the same placing service, which also tells which rooms are already being
 * joined or left.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, debounceTime, distinctUntilChanged, filter, map, switchMap } from 'rxjs';
import { PageState } from '../../panes/page-state';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { Group } from '../../services-api/groups/group';
import { GroupService } from '../../services-api/groups/group.service';
import { RoundButtonComponent } from '../../tavrino/controls/round-button/round-button.component';
import { GroupItemImageComponent } from '../../tavrino/icons/group-item-image.component';
import { PopInService } from '../../tavrino/services/pop-in.service';
import { SequenceGroupsService } from '../sequence-groups.service';

/** Milliseconds to wait for further events, since a sequence that is moved or deleted leaves its group first. */
const SETTLING_TIME = 700;

/** The rooms in which a sequence is shown. The last one can't be removed. */
@Component({
  selector: 'sq-sequence-group',
  imports: [AsyncPipe, GroupItemImageComponent, RoundButtonComponent, TranslatePipe],
  templateUrl: './sequence-group.component.html',
  styles: `
    :host {
      display: block;
      margin-top: var(--tn-space-l);
    }
    tn-group-item-image {
      flex: none;
      width: 4rem;
    }
    button.tn-row,
    button.tn-row > i {
      color: var(--tn-accent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SequenceGroupComponent {
  readonly sequence = input.required<Device>();
  /** Emits when the user wants to add another room. */
  readonly selectGroup = output();

  private readonly sequence$ = toObservable(this.sequence);
  private readonly groups$ = this.sequence$.pipe(
    this.groupService.getGroupsForDevice(),
    map(({ groups }) => groups),
  );
  protected readonly groups = toSignal(this.groups$, { initialValue: [] });

  constructor(
    private readonly groupService: GroupService,
    private readonly popIns: PopInService,
    devices: DeviceService,
    private readonly placing: SequenceGroupsService,
    page: PageState,
  ) {
    const exists$ = this.sequence$.pipe(
      switchMap(({ id }) => devices.verify(id)),
      map((information) => !!information),
      distinctUntilChanged(),
    );
    // The value of followIsUpToDate only wakes the chain; the filter reads the current state after
    // the delay. Since the distinct step compares booleans, a repeated "homeless" leads to one
    // add, and another add needs a "not homeless" in between.
    combineLatest([
      this.groups$,
      exists$,
      toObservable(page.shown),
      groupService.followIsUpToDate(),
    ])
      .pipe(
        debounceTime(SETTLING_TIME),
        filter(([, exists, isShown]) => exists && isShown && groupService.isUpToDate),
        map(([groups]) => !groups.length && !placing.isJoining(this.sequence().id)),
        distinctUntilChanged(),
        filter((isHomeless) => isHomeless),
        takeUntilDestroyed(),
      )
      .subscribe(() => placing.add(this.sequence().id));
  }

  protected deleteFromGroup(group: Group): void {
    const { id } = this.sequence();
    // Rooms whose removal is still under way no longer count. With rooms A and B, tapping A and
    // then B leaves only B here, so the second tap shows the message instead of emptying the list.
    const staying = this.groups().filter((one) => !this.placing.isLeaving(id, one));
    // A second tap on a room that is already being left ends here, without a request or a message.
    if (!staying.includes(group)) return;
    if (staying.length > 1) void this.placing.remove(id, group);
    else this.popIns.showMessage('MINIMUM_GROUP_COUNT');
  }
}
