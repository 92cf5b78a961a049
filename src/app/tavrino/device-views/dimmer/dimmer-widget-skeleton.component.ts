import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Device } from '../../../services-api/devices/device';
import { DeviceService } from '../../../services-api/devices/device.service';
import { Widget } from '../../../services-api/users/favorite';
import { Group } from '../../../services-api/groups/group';
import { GroupService } from '../../../services-api/groups/group.service';
import { callCommand } from '../device-command';
import { DimmerItemSkeletonComponent } from './dimmer-item-skeleton.component';
import { GenericWidgetSkeletonComponent } from '../../frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { RangeComponent } from '../../controls/range/range.component';

/** The dashboard widget of a device with a level: a tap on the tile switches it, the slider dims it. */
@Component({
  selector: 'tn-dimmer-widget-skeleton',
  imports: [AsyncPipe, DimmerItemSkeletonComponent, GenericWidgetSkeletonComponent, RangeComponent],
  templateUrl: './dimmer-widget-skeleton.component.html',
  styles: `
    .row {
      display: flex;
      flex: 1;
      gap: var(--tn-space-s);
      align-items: center;
      min-width: 0;
    }

    tn-range {
      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DimmerWidgetSkeletonComponent implements OnInit {
  readonly widget = input.required<Widget>();

  /** Names of `Device` operations, and what the last two are given. */
  readonly functionSetValue = input<string>();
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();
  readonly offOnOptions = input<object>({});
  /** Fields that hold the state and the level. */
  readonly stateParameter = input<string>();
  readonly percentageParameter = input<string>();
  readonly iconOn = input('iconOn');
  readonly iconOff = input('iconOff');
  readonly borderColorOn = input<string>();
  readonly borderColorOff = input('transparent');
  readonly innerGradientColor = input('#424242');

  protected device: Device | null = null;
  protected group: Group | null = null;
  /** The slider's level; it goes to the device when the user lets go. */
  protected readonly dimmer = signal<number | null | undefined>(undefined);

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
    private readonly destroyRef: DestroyRef,
  ) {}

  ngOnInit(): void {
    const { deviceId, groupId } = this.widget();
    this.device = this.devices.get(deviceId);
    this.group = this.groups.get(groupId);
    this.device?.information
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((information) => information && this.dimmer.set(information.intensity));
  }

  protected setValue(level: number): void {
    callCommand(this.device!, this.functionSetValue(), level);
  }
}
