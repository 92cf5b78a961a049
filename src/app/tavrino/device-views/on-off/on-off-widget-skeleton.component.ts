import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit, input } from '@angular/core';
import { Device } from '../../../services-api/devices/device';
import { DeviceService } from '../../../services-api/devices/device.service';
import { Widget } from '../../../services-api/users/favorite';
import { Group } from '../../../services-api/groups/group';
import { GroupService } from '../../../services-api/groups/group.service';
import { GenericItemExtendedComponent } from '../generic/generic-item-extended.component';
import { GenericWidgetSkeletonComponent } from '../../frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { OnOffView } from './on-off-view';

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
          [isActive]="isOn"
          [icon]="isOn ? 'iconOn' : 'iconOff'"
          [additionalClass]="isOn ? 'buttonOn' : 'buttonOff'"
          [innerGradientColor]="isOn ? '#3f3f3f' : 'var(--tn-off)'"
          [borderColor]="isOn ? borderColorOn() : borderColorOff()"
          (select)="setState(device!, 'widget view')"
        />
      </tn-generic-widget-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnOffWidgetSkeletonComponent extends OnOffView implements OnInit {
  readonly widget = input.required<Widget>();

  protected device: Device | null = null;
  protected group: Group | null = null;

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {
    super();
  }

  ngOnInit(): void {
    const { deviceId, groupId } = this.widget();
    this.device = this.devices.get(deviceId);
    this.group = this.groups.get(groupId);
  }
}
