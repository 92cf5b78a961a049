/*
 * Draws a device as a dashboard tile that switches it on a tap instead of opening its details. The
 * widget supplies the ids, from which ngOnInit fetches the device and the group; nothing is drawn
 * until the device has information. From then on getValue decides the icon, the colours and which
 * operation a tap sends.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input } from '@angular/core';
import { FirebaseAnalyticsService } from '../../firebase-analytics.service';
import { Device } from '../../services-api/device';
import { DeviceService } from '../../services-api/device.service';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { Widget } from '../../services-api/favorite';
import { Group } from '../../services-api/group';
import { GroupService } from '../../services-api/group.service';
import { callCommand } from '../device-command';
import { GenericItemExtendedComponent } from '../generic-item-extended/generic-item-extended.component';
import { GenericWidgetSkeletonComponent } from '../generic-widget-skeleton/generic-widget-skeleton.component';

/** The dashboard widget of a device that a tap switches on and off. */
@Component({
  selector: 'tn-on-off-widget-skeleton',
  imports: [AsyncPipe, GenericItemExtendedComponent, GenericWidgetSkeletonComponent],
  template: `
    @if (device?.information | async; as information) {
      @let isOn = getValue(information);
      <tn-generic-widget-skeleton [widget]="widget()">
        <tn-generic-item-extended
          [device]="device!"
          [group]="group"
          [isWidget]="true"
          [displayNames]="false"
          [goToDetailsOnClick]="false"
          [goToDetailsOnLongPress]="false"
          valueParameter="isOn"
          additionalImgClass="iconOnly"
          [isActive]="isOn"
          [icon]="isOn ? 'iconOn' : 'iconOff'"
          [additionalClass]="isOn ? 'buttonOn iconWidget' : 'buttonOff iconWidget'"
          [innerGradientColor]="isOn ? '#3f3f3f' : 'rgba(127, 128, 128, 0.3)'"
          [borderColor]="isOn ? borderColorOn() : borderColorOff()"
          (select)="setState(information)"
        />
      </tn-generic-widget-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnOffWidgetSkeletonComponent implements OnInit {
  /**
   * Read once at the start, so a different widget needs a new component.
   */
  readonly widget = input.required<Widget>();

  /** Names of `Device` operations. */
  readonly functionOn = input<string>();
  /**
   * Used for a tap while the device is on, and functionOn while it is off.
   */
  readonly functionOff = input<string>();
  /** The field that holds the state; without one, `value` is the state. */
  readonly valueParameter = input<string>();
  /**
   * Consulted only if valueParameter is empty or missing.
   */
  readonly value = input<unknown>();
  readonly borderColorOn = input<string>();
  readonly borderColorOff = input<string>();

  /**
   * Null until ngOnInit, and also afterwards if the service finds no such device; the tile then
   * stays empty.
   */
  protected device: Device | null = null;
  protected group: Group | null = null;

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly analytics: FirebaseAnalyticsService,
  ) {}

  /**
   * The inputs are not set yet in the constructor. This hook runs before the template is first
   * drawn, so plain fields are enough here although the component uses OnPush.
   */
  ngOnInit(): void {
    const { deviceId, groupId } = this.widget();
    this.device = this.devices.get(deviceId);
    this.group = this.groups.get(groupId);
  }

  /**
   * Converts the state to a boolean: a field holding 0, null or an empty text means off, and so
   * does a field that the information lacks.
   */
  protected getValue(information: DeviceInformation): boolean {
    const field = this.valueParameter();
    return !!(field ? information[field] : this.value());
  }

  /**
   * The operation follows from the information that was on screen at the tap. With valueParameter
   * 'isOn' and isOn false, functionOn is picked; once the device reports true, the next tap picks
   * functionOff.
   */
  protected setState(information: DeviceInformation): void {
    const operation = this.getValue(information) ? this.functionOff() : this.functionOn();
    // The last argument sets these entries apart from those of the detail page, which logs the
    // same operations.
    this.analytics.logDevice(operation ?? '', information, 'widget view');
    // The device cannot be null here, because the template offers the tap only inside the block
    // that needs the device's information.
    callCommand(this.device!, operation);
  }
}
