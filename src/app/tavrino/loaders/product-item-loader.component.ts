/*
 * Finds the tile for a device or sequence and exchanges it when the inputs or the theme change.
 * `deviceEntry` waits for the type, and `chooseView` joins the flags of the list with the theme's
 * parameters. `view` and `shownId` are only set together and only for a view that exists, so the
 * attribute names the device whose tile is on screen.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnChanges,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subscription } from 'rxjs';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { ChosenView, ChosenViewComponent, chooseView } from './chosen-view.component';
import { ComponentRegistryService } from './component-registry.service';
import { deviceEntry } from './device-entry';
import { ThemeService } from '../../services-api/users/theme.service';

/** Shows the tile that the theme has for the type of a device or sequence. */
@Component({
  selector: 'tn-product-item-loader',
  imports: [ChosenViewComponent],
  template: '<tn-chosen-view [view]="view()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[attr.data-qm-component-item]': 'shownId()' },
})
export class ProductItemLoaderComponent implements OnChanges {
  readonly deviceId = input.required<string>();
  readonly groupId = input<string>();
  readonly noActionOnClick = input(false);
  readonly displayNames = input(true);
  readonly displayGroupName = input(false);

  protected readonly view = signal<ChosenView | undefined>(undefined);
  protected readonly shownId = signal<string | null>(null);
  private load?: Subscription;

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly theme: ThemeService,
    private readonly registry: ComponentRegistryService,
    private readonly destroyRef: DestroyRef,
  ) {}

  /** A new tile is only needed for another device or other flags, since a tile updates itself. */
  ngOnChanges(): void {
    // On the first call `load` is unset, so this is false. Later it is true as long as no tile has
    // appeared: given `new` without information and then `lamp`, the loader goes on waiting for
    // `new`.
    const hasShownNothingYet = this.load && !this.view();
    if (hasShownNothingYet) return;

    const device = this.devices.get(this.deviceId());
    const group = this.groups.get(this.groupId());
    if (!device) return;
    // Comes after the check for the device, so that with an unknown id the old tile stays and
    // still follows the theme.
    this.load?.unsubscribe();
    this.load = deviceEntry(this.theme, device)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((entry) => {
        const view = chooseView(this.registry, entry?.item, {
          device,
          group,
          noActionOnClick: this.noActionOnClick(),
          displayNames: this.displayNames(),
          displayGroupName: this.displayGroupName(),
        });
        // Keeps the last tile if the theme or the registry has none for this device.
        if (!view) return;
        this.view.set(view);
        this.shownId.set(device.id);
      });
  }
}
