/*
 * Lets the user switch a fan and set its speed in percent, whatever range the fan itself uses. The
 * speed comes in through speedShare as a percentage, which the tile and the slider share in
 * dimmer. Dragging changes just this local value; letting go converts it back with speedAt and
 * sends it. New information from the device recalculates dimmer and replaces what was dragged.
 */
import { ChangeDetectionStrategy, Component, linkedSignal } from '@angular/core';
import { RangeComponent } from '../tavrino/controls/range/range.component';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { DimmerItemSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-item-skeleton.component';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { isStepMode, speedShare, topSpeed } from './fan-speed';

/** The dashboard widget of a fan: a tap on the tile switches it, the slider sets its speed. */
@Component({
  selector: 'vn-ventilation-widget',
  imports: [DimmerItemSkeletonComponent, GenericWidgetSkeletonComponent, RangeComponent],
  template: `
    @if (information(); as fan) {
      @let top = topSpeed(fan);
      <tn-generic-widget-skeleton [widget]="widget()">
        <tn-dimmer-skeleton-item
          stateParameter="isOn"
          functionOn="switchOn"
          functionOff="switchOff"
          [partOf]="this"
          [value]="dimmer()"
        />
        <tn-range
          [label]="fan.itemName"
          [model]="dimmer()"
          [step]="100 / (top || 100)"
          [valueText]="isStepMode(fan) ? '' + speedAt(top, dimmer()) : undefined"
          [snaps]="isStepMode(fan) && top > 0"
          [disabled]="!top"
          [color]="fan.isOn === false || !fan.isStable ? 'var(--tn-text-soft)' : borderColorOn()"
          (modelChange)="dimmer.set($event)"
          (release)="setDimmerValue(top, $event)"
        />
      </tn-generic-widget-skeleton>
    }
  `,
  styles: 'tn-range { flex: 1; margin-left: var(--tn-space-s) }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VentilationWidgetComponent extends DeviceWidget {
  protected readonly isStepMode = isStepMode;
  protected readonly topSpeed = topSpeed;
  /** The slider's value in percent. It is sent to the fan when the user lets go. */
  protected readonly dimmer = linkedSignal(() => Math.round(speedShare(this.information() ?? {})));

  /**
   * Turns a percentage into a whole speed. Rounding undoes the loss from the rounded percentage:
   * speed 2 of 3 is shown as 67, and 67 * 3 / 100 = 2.01 becomes 2 again.
   */
  protected speedAt(top: number, percent: number): number {
    return Math.round((percent * top) / 100);
  }

  /**
   * With a top of 0, any percentage would turn into speed 0, so the template disables the slider
   * in that case.
   */
  protected setDimmerValue(top: number, percent: number): void {
    void this.device().setSpeed(this.speedAt(top, percent));
    this.log('setDimmerValue', 'widget view');
  }
}
