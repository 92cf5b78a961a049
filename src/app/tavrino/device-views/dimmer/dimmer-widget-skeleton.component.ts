import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  OnInit,
  input,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { callCommand } from '../device-command';
import { DimmerItemSkeletonComponent } from './dimmer-item-skeleton.component';
import { GenericWidgetSkeletonComponent } from '../../frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { RangeComponent } from '../../controls/range/range.component';
import { DeviceWidget } from '../device-widget';

/** The dashboard widget of a device with a level: a tap on the tile switches it, the slider dims it. */
@Component({
  selector: 'tn-dimmer-widget-skeleton',
  imports: [DimmerItemSkeletonComponent, GenericWidgetSkeletonComponent, RangeComponent],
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
export class DimmerWidgetSkeletonComponent extends DeviceWidget implements OnInit {
  /** Names of methods of `Device`, and the arguments of the last two. */
  readonly functionSetValue = input<string>();
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();
  readonly offOnOptions = input<object>({});
  /** Names of the fields that hold the state and the level. */
  readonly stateParameter = input<string>();
  readonly percentageParameter = input<string>();
  readonly iconOn = input('iconOn');
  readonly iconOff = input('iconOff');
  readonly innerGradientColor = input('#424242');

  /** The slider's level. It is sent to the device when the user lets go. */
  protected readonly dimmer = signal<number | null | undefined>(undefined);

  constructor(private readonly destroyRef: DestroyRef) {
    super();
  }

  ngOnInit(): void {
    this.device()
      ?.information.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((information) => information && this.dimmer.set(information.intensity));
  }

  /** Whether the slider has the colour of a device that is on. */
  protected isLit(): boolean {
    const information = this.information();
    return !!information?.isStable && information[this.stateParameter() ?? 'isOn'] !== false;
  }

  protected setValue(level: number): void {
    callCommand(this.device(), this.functionSetValue(), level);
  }
}
