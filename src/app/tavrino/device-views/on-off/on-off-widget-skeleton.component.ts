/*
 * Puts the round tile into the widget frame once the device's information is there. The tile
 * handles the gestures and emits `select` for a tap that isn't meant to open the details; the
 * widget then sends the command for the opposite state.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { GenericItemExtendedComponent } from '../generic/generic-item-extended.component';
import { GenericWidgetSkeletonComponent } from '../../frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { DeviceWidget } from '../device-widget';

/** The dashboard widget of a device that a tap switches on and off. */
@Component({
  selector: 'tn-on-off-widget-skeleton',
  imports: [GenericItemExtendedComponent, GenericWidgetSkeletonComponent],
  template: `
    @if (information()) {
      <tn-generic-widget-skeleton [widget]="widget()">
        <tn-generic-item-extended [partOf]="this" [isOn]="!!getValue()" (select)="setState()" />
      </tn-generic-widget-skeleton>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnOffWidgetSkeletonComponent extends DeviceWidget {
  /** Names of methods of `Device`. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();

  protected setState(): void {
    // The state is read at the tap: a truthy value sends `functionOff`, while false, null or
    // undefined sends `functionOn`.
    void this.send(this.getValue() ? this.functionOff() : this.functionOn(), 'widget view');
  }
}
