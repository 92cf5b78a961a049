/*
 * Shows a widget for each camera in use, or a notice if there is none. The devices of the camera
 * types pass through one stream that drops those not in use, adds their groups and turns the
 * result into widgets, which the template reads as a signal.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { Device } from '../services-api/devices/device';
import { typesIn } from '../services-api/devices/device-types';
import { DeviceService } from '../services-api/devices/device.service';
import { GroupService } from '../services-api/groups/group.service';
import { MasterPageComponent } from '../tavrino/frames/master-page/master-page.component';
import { NoItemsComponent } from '../tavrino/frames/no-items/no-items.component';
import { WidgetLoaderComponent } from '../tavrino/loaders/widget-loader.component';
import { widgetsOf } from '../tavrino/loaders/widgets-of';

/** States of cameras that were accepted or entered by the installer. */
const IN_USE: unknown[] = ['DISCOVERED_AND_ACCEPTED', 'NOT_DISCOVERED'];

/** The page with the pictures of all cameras. */
@Component({
  selector: 'ca-cameras',
  imports: [MasterPageComponent, NoItemsComponent, TranslatePipe, WidgetLoaderComponent],
  template: `
    <tn-master-page wide [heading]="'MY_CAMERAS' | translate">
      @if (widgets()?.length) {
        <div class="tn-cards">
          @for (widget of widgets(); track widget.deviceId + '/' + widget.groupId) {
            <db-widget-loader [widget]="widget" />
          }
        </div>
        <p class="tn-hint">{{ 'CAMERA.HOLD_HINT' | translate }}</p>
      } @else {
        <tn-no-items icon="tn-icon-device-camera" text="MY_CAMERAS_NO_DEVICES" />
      }
    </tn-master-page>
  `,
  styles: `
    /* Several in a row if there is room, and never higher than the screen. */
    .tn-cards {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;

      > * {
        flex: 1 1 min(40rem, 100%);
        min-width: 0;
        max-width: 68rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CamerasComponent {
  /**
   * Undefined until the first list arrives, hence the optional access in the template. The
   * subscription made by toSignal ends with the component.
   */
  protected readonly widgets = toSignal(
    this.devices.getAllDevicesByTypes(typesIn('CAMERAS')).pipe(
      map((devices) => devices.filter(isInUse)),
      this.groups.getGroupsForDevices(),
      map(widgetsOf),
    ),
  );

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}
}

/**
 * Can stand below the class that uses it, since the field initializer runs only when a component
 * is created. The state is read once for each emitted list. A device without information, or
 * without a discoveryState, yields undefined and is left out.
 */
const isInUse = ({ information }: Device) => IN_USE.includes(information.value?.['discoveryState']);
