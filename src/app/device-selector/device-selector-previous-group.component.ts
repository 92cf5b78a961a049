/*
 * Lists groups as rows that emit a path when clicked. Two streams are combined: the ordered
 * subgroups of the home group and the groups walked so far. If there are walked groups, the rows
 * are that chain, with the last one marked as current; otherwise they are the first level. The
 * template subscribes to the result through the async pipe.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input, output } from '@angular/core';
import { Observable, combineLatest, map, switchMap } from 'rxjs';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { GroupItemImageComponent } from '../tavrino/icons/group-item-image.component';
import { DeviceSelectorService } from './device-selector.service';

/**
 * One row, with its looks worked out in advance. The path is both the value emitted on a click and
 * the tracking key, so it has to differ between rows.
 */
interface Row {
  group: Group;
  path: string;
  opacity: number;
  marginLeft: number;
  isCurrent: boolean;
}

/** The path to the current group; on the top level, the groups that can be opened. */
@Component({
  selector: 'ds-device-selector-previous-group',
  imports: [AsyncPipe, GroupItemImageComponent],
  template: `
    <div class="tn-list">
      @for (row of rows$ | async; track row.path) {
        <button
          type="button"
          class="tn-row"
          [class.link]="!row.isCurrent"
          [attr.aria-current]="row.isCurrent ? 'location' : null"
          (click)="selectGroup.emit(row.path)"
        >
          @if (row.group.information | async; as information) {
            <tn-group-item-image
              [group]="row.group"
              [style.opacity]="row.opacity"
              [style.margin-left.rem]="row.marginLeft"
            />
            <span class="tn-row-text">{{ information.itemName }}</span>
          }
        </button>
      }
    </div>
  `,
  styles: `
    tn-group-item-image {
      flex: none;
      width: var(--tn-touch);
    }
    .tn-row-text {
      overflow: hidden;
      font-weight: 600;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    [aria-current] {
      background: color-mix(in srgb, var(--tn-accent) 10%, transparent);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceSelectorPreviousGroupComponent implements OnInit {
  /**
   * This input and the next are read once, in ngOnInit. Changes have to come through the
   * observables; replacing an observable later has no effect.
   */
  readonly homeGroupObservable = input.required<Observable<Group>>();
  readonly previousGroupsObservable = input.required<Observable<Group[]>>();
  readonly selectGroup = output<string>();

  /**
   * Assigned in ngOnInit, because required inputs have no value yet in the constructor.
   */
  protected rows$!: Observable<Row[]>;

  constructor(
    private readonly groups: GroupService,
    private readonly paths: DeviceSelectorService,
  ) {}

  ngOnInit(): void {
    // When another home group arrives, switchMap drops the subgroups of the former one.
    const firstLevel$ = this.homeGroupObservable().pipe(
      switchMap(({ id }) => this.groups.getOrderedSubGroups(id)),
    );
    // combineLatest waits for both streams, so even a walked path shows only after the first level
    // has loaded. With three walked groups the opacities are 1/3, 2/3 and 1, the margins 0, 2 and
    // 4 rem, and the second row's path is the first two ids joined by a slash.
    this.rows$ = combineLatest([firstLevel$, this.previousGroupsObservable()]).pipe(
      map(([firstLevel, walked]) =>
        walked.length
          ? walked.map((group, level) => ({
              group,
              path: this.paths.getPathFromGroups(walked.slice(0, level), group),
              opacity: (level + 1) / walked.length,
              marginLeft: level * 2,
              isCurrent: level === walked.length - 1,
            }))
          : firstLevel.map((group) => ({
              group,
              path: group.id,
              opacity: 1,
              marginLeft: 0,
              isCurrent: false,
            })),
      ),
    );
  }
}
