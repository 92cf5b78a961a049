import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  computed,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DeviceInformation } from '../../../services-api/devices/device-information';
import { callCommand } from '../device-command';
import { FormatUnitPipe, FormatValuePipe } from '../../format/format-pipes';
import { LoadingComponent } from '../../frames/loading/loading.component';
import { ProductItemIconLoaderComponent } from '../../icons/product-item-icon-loader.component';
import { RoundSliderComponent } from '../../controls/round-slider/round-slider.component';
import { DimmerPage } from './dimmer-page';

/** A page with a circular slider for a device's level. Pages that use it add their own controls. */
@Component({
  selector: 'tn-dimmer-detail-skeleton',
  imports: [
    FormatUnitPipe,
    FormatValuePipe,
    LoadingComponent,
    ProductItemIconLoaderComponent,
    RoundSliderComponent,
  ],
  templateUrl: './dimmer-detail-skeleton.component.html',
  styleUrl: './dimmer-detail-skeleton.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DimmerDetailSkeletonComponent extends DimmerPage implements OnInit {
  readonly icon = input('icon');

  readonly onTap = output<void>();

  protected readonly dimmer = signal(0);
  /** In percent, it is the share of the highest level: the second of five speeds is 40 %. Null if it is unknown. */
  protected readonly shownLevel = computed(() => {
    if (!this.dimmer() && !this.knows(this.valueParameter())) return null;
    return this.format() === 'PERCENTAGE' ? (this.dimmer() * 100) / this.max() : this.dimmer();
  });
  protected readonly isSmall = this.tablet.smallSize;
  /** True during a drag, when new states of the box must not move the handle. */
  private isDragged = false;

  constructor(private readonly destroyRef: DestroyRef) {
    super();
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

  protected cancelDrag(): void {
    this.isDragged = false;
    this.dimmer.set(this.levelOfDevice());
  }

  protected change(level: number): void {
    this.isDragged = false;
    this.dimmer.set(level);
    if (level !== this.levelOfDevice()) callCommand(this.device(), this.functionSetValue(), level);
  }

  /** Whether heating accepts no setpoint at the moment. */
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
