/*
 * Turns a device id into the detail page that the theme names for the device's type. `deviceEntry`
 * yields the theme's entry, `whenLoaded` holds it back until the code of its pages is there, and
 * `chooseView` builds the view from it. In between, `isLoading` puts a loading page in the place
 * of the view.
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
import { Subscription, switchMap, tap } from 'rxjs';
import { DeviceService } from '../../services-api/devices/device.service';
import { GroupService } from '../../services-api/groups/group.service';
import { LoadingPageComponent } from '../frames/loading/loading-page.component';
import { ChosenView, ChosenViewComponent, chooseView } from './chosen-view.component';
import { ComponentRegistryService } from './component-registry.service';
import { deviceEntry } from './device-entry';
import { ThemeService } from '../../services-api/users/theme.service';

/** Shows the detail view that the theme has for a device's type. */
@Component({
  selector: 'tn-product-item-details-loader',
  imports: [ChosenViewComponent, LoadingPageComponent],
  template: `
    @if (isLoading()) {
      <tn-loading-page />
    } @else {
      <tn-chosen-view [view]="view()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'tn-column', '[attr.data-qm-component-details]': 'shownId()' },
})
export class ProductItemDetailsLoaderComponent implements OnChanges {
  readonly infos = input.required<{ deviceId: string; groupId?: string }>();

  protected readonly view = signal<ChosenView | undefined>(undefined);
  /** Whether the view's code is still loading. */
  protected readonly isLoading = signal(false);
  protected readonly shownId = signal<string | null>(null);
  private load?: Subscription;

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly theme: ThemeService,
    private readonly registry: ComponentRegistryService,
    private readonly destroyRef: DestroyRef,
  ) {}

  ngOnChanges(): void {
    // Also cancels the wait for a page that is still loading, which could otherwise replace the
    // new device's page when it arrives late.
    this.load?.unsubscribe();
    const { deviceId, groupId } = this.infos();
    const device = this.devices.get(deviceId);
    const group = groupId ? this.groups.get(groupId) : null;
    if (!device) return;
    this.load = deviceEntry(this.theme, device)
      .pipe(
        tap(() => this.isLoading.set(true)),
        switchMap((entry) => this.registry.whenLoaded(entry?.details)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((details) => {
        // If the code is already there, `whenLoaded` emits at once. The signal then goes to true
        // and back before anything is rendered, and no loading page flashes up.
        this.isLoading.set(false);
        // An undefined view is set as well and empties the page, unlike in
        // `ProductItemLoaderComponent`, which keeps its last tile.
        const view = chooseView(this.registry, details, { device, group });
        this.view.set(view);
        if (view) this.shownId.set(device.id);
      });
  }
}
