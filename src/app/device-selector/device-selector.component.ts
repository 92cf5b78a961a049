/*
 * Derives the current position from a stream of walked groups and passes it to a header, a path
 * list and a detail view. Clicks travel back up as outputs: a group becomes a path string, while
 * devices and group commands are passed on as they are. The component doesn't move by itself; the
 * view changes when the parent answers selectGroup with a new list in previousGroupsObservable.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input, output } from '@angular/core';
import { Observable, map, of, shareReplay, switchMap } from 'rxjs';
import { Device } from '../services-api/devices/device';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { DeviceSelectorDetailComponent } from './device-selector-detail.component';
import { DeviceSelectorHeaderComponent } from './device-selector-header.component';
import { DeviceSelectorPreviousGroupComponent } from './device-selector-previous-group.component';
import { DeviceSelectorService, GroupCommandPick } from './device-selector.service';

/** Selects a device, a group or a group command in the tree of rooms. The page that uses it handles navigation. */
@Component({
  selector: 'ds-device-selector',
  imports: [
    AsyncPipe,
    DeviceSelectorDetailComponent,
    DeviceSelectorHeaderComponent,
    DeviceSelectorPreviousGroupComponent,
  ],
  template: `
    @let group = currentGroup$ | async;
    @if (homeGroup$ | async; as home) {
      <ds-device-selector-header
        [group]="group"
        [isHome]="group?.id === home.id"
        [navigationType]="showDevices() ? 'DEVICES' : 'GROUPS'"
        (backToHome)="selectGroup.emit('')"
        (selectGroupCommandType)="selectGroupCommandType.emit($event)"
      />
    }
    @if (previousGroups$ | async; as previousGroups) {
      <ds-device-selector-previous-group
        [homeGroupObservable]="homeGroup$"
        [previousGroupsObservable]="previousGroups$"
        (selectGroup)="selectGroup.emit($event)"
      />
      <ds-device-selector-detail
        [currentGroupObservable]="currentGroup$"
        [previousGroupsObservable]="previousGroups$"
        [showDevices]="showDevices()"
        [showSequences]="showSequences()"
        (selectDevice)="selectDevice.emit($event)"
        (selectGroup)="selectGroup.emit(paths.getPathFromGroups(previousGroups, $event))"
      />
    }
  `,
  styles:
    ':host { display: grid; grid-template-columns: 100%; align-content: start; gap: var(--tn-space) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceSelectorComponent implements OnInit {
  /** The groups from the first level down to the current one. */
  readonly previousGroupsObservable = input.required<Observable<Group[]>>();
  /**
   * Also sets the header's mode: false turns it to GROUPS, which removes the command buttons.
   */
  readonly showDevices = input(true);
  readonly showSequences = input(true);
  readonly selectDevice = output<Device>();
  /** Emits the path of the group to show next. */
  readonly selectGroup = output<string>();
  /**
   * The id in the pick is that of the current group, so on the top level it is the home group's.
   */
  readonly selectGroupCommandType = output<GroupCommandPick>();

  /** The root group. It changes with the box. */
  protected readonly homeGroup$ = this.groups.getRootUid().pipe(
    map((uid) => this.groups.get(uid)!),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  /**
   * Used by the template, by both child components and by currentGroup$. Sharing keeps this to one
   * subscription to the parent's stream, and children created later get the last list at once.
   */
  protected previousGroups$!: Observable<Group[]>;
  protected currentGroup$!: Observable<Group>;

  /**
   * The initializer of homeGroup$ reads groups, so this parameter property has to be assigned
   * before the fields are initialized.
   */
  constructor(
    private readonly groups: GroupService,
    protected readonly paths: DeviceSelectorService,
  ) {}

  /**
   * Runs once, when the required input is set. The order counts, as currentGroup$ is built on
   * previousGroups$.
   */
  ngOnInit(): void {
    this.previousGroups$ = this.previousGroupsObservable().pipe(
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    // An empty list means the top level. For [upstairs, bedroom] the current group is bedroom, for
    // [] it is the home group. Once a group is walked, switchMap leaves homeGroup$, so a change of
    // the root no longer reaches the current group.
    this.currentGroup$ = this.previousGroups$.pipe(
      switchMap((groups) => (groups.length ? of(groups.at(-1)!) : this.homeGroup$)),
    );
  }
}
