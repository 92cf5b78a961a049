/*
 * Searches a group and what is below it for rooms and devices whose names match the typed text.
 * The route gives the path the search was opened from; its last id, or the root if there is none,
 * determines the scope. Both searches share this scope and the stream of typed text, and their
 * results are merged into categories, which the user can open one by one or all at once.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  computed,
  signal,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { BehaviorSubject, map, of, shareReplay, startWith, switchMap } from 'rxjs';
import { CATEGORIES, getCategory, typeOf } from '../services-api/devices/device-types';
import { DeviceService } from '../services-api/devices/device.service';
import { DeviceWithGroups } from '../services-api/groups/group-questions';
import { GroupService } from '../services-api/groups/group.service';
import { TabletService } from '../tablet.service';
import { CloseButtonComponent } from '../tavrino/controls/round-button/close-button.component';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { LoadingComponent } from '../tavrino/frames/loading/loading.component';
import { GroupItemImageComponent } from '../tavrino/icons/group-item-image.component';
import { ProductItemLoaderComponent } from '../tavrino/loaders/product-item-loader.component';
import { GroupItemComponent } from './group-item.component';

/** The page for searching devices and rooms by name, in a group and its subgroups. */
@Component({
  selector: 'na-search',
  imports: [
    AsyncPipe,
    CloseButtonComponent,
    GroupItemComponent,
    GroupItemImageComponent,
    LoadingComponent,
    ProductItemLoaderComponent,
    RoundButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './search.component.html',
  styleUrl: './search.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchComponent {
  protected readonly searchValue$ = new BehaviorSubject('');
  protected readonly isLoading$ = this.groups.isHomeLoading();

  /**
   * Kept as a whole, not just the last id, so that closing can return to the same place. An empty
   * parameter counts as none.
   */
  private readonly path: string | undefined = this.route.snapshot.params['idGroups'] || undefined;
  private readonly groupId$ = this.path
    ? of(this.path.split('/').at(-1)!)
    : this.groups.getRootUid();
  protected readonly currentGroup = toSignal(this.groupId$.pipe(map((id) => this.groups.get(id))));
  /**
   * Starts with an empty list of subgroups, so the group's own devices can be searched before the
   * subgroups are known. The top group is kept apart, because it belongs to the device search but
   * must not be found as a room itself.
   */
  private readonly scope$ = this.groupId$.pipe(
    switchMap((id) =>
      of(id).pipe(
        this.groups.getRecursivesChildrenGroups(),
        startWith([]),
        map((below) => ({ top: this.groups.get(id)!, below })),
      ),
    ),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /**
   * Without subgroups there is nothing to search, and the empty list also replaces earlier
   * results.
   */
  private readonly foundGroups = toSignal(
    this.scope$.pipe(
      switchMap(({ below }) =>
        below.length ? of(below).pipe(this.groups.search(this.searchValue$)) : of([]),
      ),
    ),
    { initialValue: [] },
  );
  /**
   * The group itself comes first, followed by its subgroups; the groups are then added to the
   * devices found.
   */
  private readonly foundDevices = toSignal(
    this.scope$.pipe(
      map(({ top, below }) => [top, ...below]),
      this.devices.search(this.searchValue$, CATEGORIES),
      this.groups.getGroupsForDevices(),
    ),
    { initialValue: [] },
  );
  /** The categories with results. */
  protected readonly results = computed(() =>
    ['GROUPS', ...CATEGORIES.map(({ name }) => name), 'OTHERS']
      .map((label) => ({
        label,
        groups: label === 'GROUPS' ? this.foundGroups() : [],
        devices: this.foundDevices().filter((found) => categoryOf(found) === label),
      }))
      .filter(({ groups, devices }) => groups.length || devices.length),
  );

  /** Whether each category is open. Those that were never opened are missing, and their tiles don't exist yet. */
  protected readonly expandMap = signal<Partial<Record<string, boolean>>>({});
  /**
   * The check for results is needed because every() is true for an empty list, which would count
   * as all open.
   */
  protected readonly isAllExpanded = computed(
    () => this.results().length > 0 && this.results().every(({ label }) => this.expandMap()[label]),
  );

  private readonly searchInput = viewChild.required<ElementRef<HTMLInputElement>>('searchInput');

  constructor(
    private readonly tablet: TabletService,
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly route: ActivatedRoute,
  ) {
    // The input can be reached only after the first rendering.
    afterNextRender(() => this.searchInput().nativeElement.focus());
  }

  /**
   * Emptying the stream updates both searches, and the focus goes back to the input so that typing
   * can go on.
   */
  protected clearResearch(): void {
    this.searchValue$.next('');
    this.searchInput().nativeElement.focus();
  }

  protected closeSearchPage(): void {
    void this.tablet.returnToMaster('navigation', [this.path]);
  }

  /**
   * Stores false on closing instead of removing the entry, so a closed category differs from one
   * never opened. A new object is needed, since a signal ignores a change inside the same one.
   */
  protected expand(label: string, isOpen: boolean): void {
    this.expandMap.update((open) => ({ ...open, [label]: isOpen }));
  }

  /**
   * Reaches only the categories that have results now. One that appears with a later search text
   * keeps its own state, so isAllExpanded may become false again.
   */
  protected onExpandAll(isOpen: boolean): void {
    for (const { label } of this.results()) this.expand(label, isOpen);
  }
}

/**
 * The result is compared with the labels in results, so it must be spelled like one of them for
 * the device to be listed.
 */
function categoryOf({ device }: DeviceWithGroups): string {
  return getCategory(typeOf(device.information.value));
}
