/*
 * Places a slider between two step buttons and sends either an absolute angle on release or a
 * relative step on a tap. The angle is read straight from information(), with no local copy as
 * there is for the position. The values 0 and 100 both mark the slats as closed and 50 as open; an
 * unknown angle gets neither class. The slider is grey while the angle isn't known.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RangeComponent } from '../tavrino/controls/range/range.component';
import { RoundButtonComponent } from '../tavrino/controls/round-button/round-button.component';
import { DeviceView } from '../tavrino/device-views/device-view';

/** The control for the angle of a blind's slats, with a button at each end. In the middle they are open. */
@Component({
  selector: 'sh-shutter-slats',
  imports: [RangeComponent, RoundButtonComponent, TranslatePipe],
  template: `
    @let angle = information()?.slatsAngle;
    <tn-round-button
      icon="tn-icon-shutter-tilt-up"
      size="small"
      [label]="'SHUTTER_CONTROLS.TILT_UP' | translate"
      (action)="decreaseStepsAngle()"
    />
    <tn-range
      [class.opened]="angle === 50"
      [class.closed]="angle === 0 || angle === 100"
      [label]="'SHUTTER_CONTROLS.SLATS' | translate"
      [model]="angle"
      [color]="knows('slatsAngle') ? color() : 'var(--tn-text-soft)'"
      (release)="device().setSlatsAngle($event)"
    />
    <tn-round-button
      icon="tn-icon-shutter-tilt-down"
      size="small"
      [label]="'SHUTTER_CONTROLS.TILT_DOWN' | translate"
      (action)="increaseStepsAngle()"
    />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--tn-space-xs);
      align-items: center;
      width: 100%;
    }

    /* The bar isn't filled, since neither end means "more". A mark shows the open position. */
    tn-range {
      --tn-range-fill: transparent;
      --tn-range-bar: linear-gradient(
        to right,
        var(--tn-off) calc(50% - 1px),
        var(--tn-text-soft) 0 calc(50% + 1px),
        var(--tn-off) 0
      );

      flex: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShutterSlatsComponent extends DeviceView {
  /** The view that contains it, for analytics. */
  readonly origin = input<string>();

  /**
   * Runs on the tilt-up button at the left end, so up means a smaller angle in this control. The
   * origin is undefined in the log if the containing view sets none.
   */
  protected decreaseStepsAngle(): void {
    this.log('decreaseStepsAngle', this.origin());
    void this.device().stepDecreaseSlatsAngle();
  }

  /**
   * Runs on the tilt-down button at the right end, the side of the larger angles.
   */
  protected increaseStepsAngle(): void {
    this.log('increaseStepsAngle', this.origin());
    void this.device().stepIncreaseSlatsAngle();
  }
}
