import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { FirebaseAnalyticsService } from '../../../firebase-analytics.service';
import { Device } from '../../../services-api/devices/device';
import { Group } from '../../../services-api/groups/group';
import { DimmerDetailSkeletonComponent } from './dimmer-detail-skeleton.component';
import { VALUE_TYPE } from '../../format/value-type';

/** The level page of a device that its button switches on and off. */
@Component({
  selector: 'tn-dimmer-on-off-detail-skeleton',
  imports: [AsyncPipe, DimmerDetailSkeletonComponent],
  templateUrl: './dimmer-on-off-detail-skeleton.component.html',
  styles: `
    .step-mode-wrapper {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
      pointer-events: none;
    }

    div:empty {
      display: none;
    }
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DimmerOnOffDetailSkeletonComponent {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  readonly valueParameter = input<string>();
  readonly functionSetValue = input<string>();
  readonly format = input<VALUE_TYPE>();
  readonly color = input<string>();
  readonly borderColor = input('#51595D');
  readonly min = input(0);
  readonly max = input(100);
  readonly step = input(1);
  readonly threshold = input(10);

  readonly offOnOptions = input({ anticipate: true });
  readonly hideKnobWhenOff = input(false);
  readonly hidePercentageWhenOff = input(false);
  /** Lets the button glow in the light's colour. */
  readonly isLightRgb = input(false);

  constructor(private readonly analytics: FirebaseAnalyticsService) {}

  protected switchOn(): void {
    this.analytics.logDevice('switchOn', this.device().information.value!, 'detail view');
    void this.device().switchOn(this.offOnOptions());
  }

  protected switchOff(): void {
    this.analytics.logDevice('switchOff', this.device().information.value!, 'detail view');
    void this.device().switchOff(this.offOnOptions());
  }
}
