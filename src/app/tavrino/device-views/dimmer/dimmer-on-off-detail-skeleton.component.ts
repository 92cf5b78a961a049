import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DimmerDetailSkeletonComponent } from './dimmer-detail-skeleton.component';
import { DimmerPage } from './dimmer-page';

/** The page of a device with a level, with a button that switches it on and off. */
@Component({
  selector: 'tn-dimmer-on-off-detail-skeleton',
  imports: [DimmerDetailSkeletonComponent],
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DimmerOnOffDetailSkeletonComponent extends DimmerPage {
  readonly offOnOptions = input({ anticipate: true });
  readonly hidePercentageWhenOff = input(false);
  /** Whether the button glows in the light's colour. */
  readonly isLightRgb = input(false);

  protected setState(): void {
    const operation = this.information()?.isOn ? 'switchOff' : 'switchOn';
    void this.send(operation, 'detail view', this.offOnOptions());
  }
}
