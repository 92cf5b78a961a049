/*
 * Offers the icons that the theme has for a device and stores the one that is picked. The choices
 * are rebuilt from the latest theme together with the latest device information, and deviceIcons
 * decides which of them are marked as selected. Picking one writes it to the item data and leaves
 * the page.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, distinctUntilChanged, filter, map } from 'rxjs';
import { CATEGORIES } from '../../../services-api/devices/device-types';
import { Device } from '../../../services-api/devices/device';
import { DeviceService } from '../../../services-api/devices/device.service';
import { DEVICE_TYPE } from '../../../services-api/devices/DEVICE_TYPE';
import { TabletService } from '../../../tablet.service';
import { ContextMenuSkeletonModalComponent } from '../../frames/context-menu-skeleton-modal/context-menu-skeleton-modal.component';
import { IconChoiceComponent } from '../../icons/icon-choice.component';
import { IconModel } from '../../icons/icon-model';
import { ThemeService } from '../../../services-api/users/theme.service';
import { deviceIcons } from './device-icons';

/** Lets the user choose a device's icon. */
@Component({
  selector: 'tn-device-custom-icon-menu',
  imports: [AsyncPipe, ContextMenuSkeletonModalComponent, IconChoiceComponent, TranslatePipe],
  templateUrl: './device-custom-icon-menu.component.html',

  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceCustomIconMenuComponent {
  protected readonly choice$;
  private readonly device: Device;

  constructor(
    route: ActivatedRoute,
    devices: DeviceService,
    theme: ThemeService,
    private readonly tablet: TabletService,
  ) {
    // The route must name a device that the service knows, because its information is read
    // straight away.
    this.device = devices.get(route.snapshot.params['deviceId'])!;
    // Only the type, the image and the folder affect the choices. Other updates, such as a switch
    // changing its state, are dropped here so that the list is not built again for them.
    const information$ = this.device.information.pipe(
      filter((information) => !!information),
      distinctUntilChanged(
        (before, now) =>
          before.deviceType === now.deviceType &&
          before.itemData?.['image'] === now.itemData?.['image'] &&
          before.itemData?.['folder'] === now.itemData?.['folder'],
      ),
    );
    this.choice$ = combineLatest([theme.current, information$]).pipe(
      map(([theme, information]) => {
        // The category is the first one that lists this type, and stays undefined if none does.
        const type = information.deviceType as DEVICE_TYPE;
        const category = CATEGORIES.find((category) => category.deviceTypes?.includes(type));
        return {
          icons: deviceIcons(theme, information),
          category: category?.name,
          hasOthers: type !== 'WEATHER_STATION',
        };
      }),
    );
  }

  /** For weather stations, the user chooses a whole set of icons. */
  protected selectIcon({ icon, label }: IconModel): void {
    // Both fields are written, with the unused one set to null, because deviceIcons marks an icon
    // if either matches. Picking 'tn-icon-fan' for a lamp stores that image and clears the folder;
    // for a weather station the label goes into the folder and the image is cleared.
    const isSet = this.device.information.value?.deviceType === 'WEATHER_STATION';
    void this.device.updateItemData(
      isSet ? { folder: label, image: null } : { image: icon, folder: null },
    );
    // Runs at once, without waiting for the update to finish.
    void this.tablet.popSettings();
  }
}
