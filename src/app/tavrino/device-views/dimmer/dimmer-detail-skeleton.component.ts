import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Device } from '../../../services-api/devices/device';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { Group } from '../../../services-api/groups/group';
import { TabletService } from '../../../tablet.service';
import { callCommand } from '../device-command';
import { FormatUnitPipe, FormatValuePipe } from '../../format/format-pipes';
import { VALUE_TYPE } from '../../format/value-type';
import { LoadingComponent } from '../../frames/loading/loading.component';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';
import { RoundSliderComponent } from '../../controls/round-slider/round-slider.component';

/** The page on which the level of a device is set. Pages around it add their own controls. */
@Component({
  selector: 'tn-dimmer-detail-skeleton',
  imports: [
    AsyncPipe,
    FormatUnitPipe,
    FormatValuePipe,
    LoadingComponent,
    ProductItemIconLoaderComponent,
    RoundSliderComponent,
  ],
  templateUrl: './dimmer-detail-skeleton.component.html',
  styleUrl: './dimmer-detail-skeleton.component.scss',
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DimmerDetailSkeletonComponent implements OnInit {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  /** The field that holds the level, and the `Device` operation that sets it. */
  readonly valueParameter = input<string>();
  readonly functionSetValue = input<string>();
  readonly format = input<VALUE_TYPE>();
  readonly color = input<string>();
  readonly borderColor = input('#51595D');
  readonly icon = input('icon');

  readonly min = input(0);
  readonly max = input(100);
  readonly step = input(1);
  readonly threshold = input(10);
  readonly hideKnobWhenOff = input(false);

  readonly onTap = output<void>();

  protected readonly dimmer = signal(0);
  protected readonly isSmall: boolean;
  /** The box doesn't move a handle that the user holds. */
  private isDragged = false;

  constructor(
    tablet: TabletService,
    private readonly destroyRef: DestroyRef,
  ) {
    this.isSmall = tablet.smallSize;
  }

  ngOnInit(): void {
    this.device()
      .information.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => !this.isDragged && this.dimmer.set(this.levelOfDevice()));
  }

  protected drag(level: number): void {
    this.isDragged = true;
    this.dimmer.set(level);
  }

  protected change(level: number): void {
    this.isDragged = false;
    this.dimmer.set(level);
    if (level !== this.levelOfDevice()) callCommand(this.device(), this.functionSetValue(), level);
  }

  /** Heating that takes no setpoint at the moment. */
  protected isProtected({ operatingMode, isTemperatureSetpointSupported }: DeviceInformation) {
    return (
      !!operatingMode &&
      (operatingMode === 'PROTECTION' || isTemperatureSetpointSupported === false)
    );
  }

  private levelOfDevice(): number {
    return Number(this.device().information.value?.[this.valueParameter() ?? '']) || 0;
  }
}
