import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Observable, combineLatest, distinctUntilChanged, filter, map } from 'rxjs';
import { Device } from '../../services-api/devices/device';
import { DeviceService } from '../../services-api/devices/device.service';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { ThemeService } from '../../services-api/users/theme.service';
import { deviceIcon } from './device-icon';

/** The icon of a device for the state `iconName`. */
@Component({
  selector: 'tn-product-item-icon-loader',
  imports: [AsyncPipe],
  template: `@if (icon$ | async; as icon) {
    <i [class]="icon + ' ' + iconSizeClass()"></i>
  }`,
  styles: ':host { display: contents; pointer-events: none }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductItemIconLoaderComponent implements OnInit {
  readonly deviceId = input.required<string>();
  /** The state whose icon the theme has for this type of device, or an icon class. */
  readonly iconName = input('');
  readonly iconSizeClass = input('icon-size-3-5');

  protected icon$?: Observable<string>;
  private converted?: unknown;
  private readonly iconName$ = toObservable(this.iconName);

  constructor(
    private readonly devices: DeviceService,
    private readonly theme: ThemeService,
  ) {}

  ngOnInit(): void {
    const device = this.devices.get(this.deviceId());
    if (!device) return;
    const information$ = device.information.pipe(
      filter((information) => !!information),
      distinctUntilChanged(hasSameIcon),
    );
    this.icon$ = combineLatest([this.iconName$, this.theme.current, information$]).pipe(
      map(([name, theme, information]) => {
        const found = deviceIcon(name, theme, information);
        if (!found) console.log(`The theme has no icon "${name}" for ${information.deviceType}`);
        if (found?.image) this.convert(device, found.image);
        return found?.icon ?? 'tn-icon-interface-help';
      }),
    );
  }

  /** Converts a stored choice from the old form (see `deviceIcon`), unless another icon was chosen meanwhile. */
  private convert(device: Device, image: string): void {
    const nameOf = () => device.information.value?.itemData?.['image'];
    const name = nameOf();
    if (name === this.converted) return; // already tried, and refused by the box
    this.converted = name;
    device
      .whenRead()
      .pipe(filter(() => nameOf() === name))
      .subscribe(() => void device.updateItemData({ image }));
  }
}

/** Spares a redraw for events that don't change the icon. */
const hasSameIcon = (before: DeviceInformation, now: DeviceInformation): boolean =>
  !!before.itemData &&
  !!now.itemData &&
  before.deviceType === now.deviceType &&
  before.itemData['image'] === now.itemData['image'];
