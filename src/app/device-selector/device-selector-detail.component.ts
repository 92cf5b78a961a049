/*
 * Shows the groups and devices inside the current group as tiles and emits the one that is tapped.
 * The content is a single stream, built from the group's members, the groups walked through so far
 * and the theme, so that a change in one of them yields a new, consistent set. When the current
 * group changes, the stream moves to the members of the new one. Devices pass through a filter
 * before they are shown, and the notice for an empty group depends on what the filter leaves.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input, output } from '@angular/core';
import { Observable, combineLatest, map, switchMap } from 'rxjs';
import { Theme } from '../../../theme/theme';
import { Device } from '../services-api/devices/device';
import { Group } from '../services-api/groups/group';
import { SubItems } from '../services-api/groups/group-questions';
import { GroupService } from '../services-api/groups/group.service';
import { ThemeService } from '../services-api/users/theme.service';
import { NoItemsComponent } from '../tavrino/frames/no-items/no-items.component';
import { ComponentRegistryService } from '../tavrino/loaders/component-registry.service';
import { hasTile } from '../tavrino/loaders/device-entry';
import { ProductItemLoaderComponent } from '../tavrino/loaders/product-item-loader.component';
import { DeviceSelectorGroupItemComponent } from './device-selector-group-item.component';

/** The members of the current group. Taps are handled by the cell around each tile. */
@Component({
  selector: 'ds-device-selector-detail',
  imports: [
    AsyncPipe,
    DeviceSelectorGroupItemComponent,
    NoItemsComponent,
    ProductItemLoaderComponent,
  ],
  template: `
    @if (content$ | async; as content) {
      @if (content.groups.length) {
        <div class="tn-tiles" [class.groupsOnly]="!showDevices()">
          @for (group of content.groups; track group.id) {
            <ds-device-selector-group-item
              [group]="group"
              (selectGroup)="selectGroup.emit($event)"
            />
          }
        </div>
      }
      @if (showDevices()) {
        <div class="tn-tiles">
          @for (device of content.devices; track device.id) {
            <button
              type="button"
              [attr.aria-label]="(device.information | async)?.itemName"
              (click)="selectDevice.emit(device)"
            >
              <tn-product-item-loader
                inert
                [deviceId]="device.id"
                [groupId]="content.groupId"
                [noActionOnClick]="true"
              />
            </button>
          }
        </div>
        @if (content.isEmpty) {
          <tn-no-items icon="tn-icon-interface-rooms" text="NAVIGATION.EMPTY" />
        }
      }
    } @else {
      <tn-no-items />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--tn-space-l);
      padding-top: var(--tn-space-s);
    }
    .tn-tiles {
      align-items: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceSelectorDetailComponent implements OnInit {
  /**
   * This input and the next are streams, and the component takes them up from ngOnInit on. A new
   * current group has to come through the same stream; passing another Observable later has no
   * effect on the content.
   */
  readonly currentGroupObservable = input.required<Observable<Group>>();
  /**
   * An empty array means that the user is still at the home itself.
   */
  readonly previousGroupsObservable = input.required<Observable<Group[]>>();
  /**
   * If false, neither the devices nor the notice for an empty group are shown, and the groups'
   * container gets the class groupsOnly.
   */
  readonly showDevices = input(true);
  /**
   * If false, items without a deviceType are left out.
   */
  readonly showSequences = input(true);
  readonly selectDevice = output<Device>();
  readonly selectGroup = output<Group>();

  protected content$!: Observable<SubItems & { groupId: string; isEmpty: boolean }>;

  constructor(
    private readonly groups: GroupService,
    private readonly theme: ThemeService,
    private readonly registry: ComponentRegistryService,
  ) {}

  /**
   * The stream is built here because required inputs can't be read before they are set, so not in
   * a field initializer or the constructor.
   */
  ngOnInit(): void {
    this.content$ = this.currentGroupObservable().pipe(
      switchMap(({ id }) =>
        combineLatest([
          this.groups.getOrderedSubItems(id),
          this.previousGroupsObservable(),
          this.theme.current,
        ]).pipe(
          map(([{ groups, devices }, walked, theme]) => {
            // Filtered first, since both the tiles and isEmpty need the result. A new theme runs
            // the filter again, as it has a say in whether a device has a tile.
            const shown = devices.filter((device) => this.canShow(device, theme));
            // isEmpty looks at the groups found, not at those passed on. At the home with three
            // groups and no device to show, groups is [] but isEmpty is false, so no notice
            // appears. The groupId belongs to the same emission as the devices, so a tile isn't
            // given the id of another group.
            return {
              groupId: id,
              // The home's own groups are the rows above.
              groups: walked.length ? groups : [],
              devices: shown,
              isEmpty: !groups.length && !shown.length,
            };
          }),
        ),
      ),
    );
  }

  /**
   * The information may not be there yet. With showSequences off, such a device is left out;
   * otherwise hasTile decides. The value is read at the moment of filtering and not watched.
   */
  private canShow({ information: { value } }: Device, theme: Theme): boolean {
    return (this.showSequences() || !!value?.deviceType) && hasTile(value, theme, this.registry);
  }
}
