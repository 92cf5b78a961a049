import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { ButtonWidgetComponent } from '../tavrino/device-views/generic/button-widget.component';
import { typeBorderColor } from '../tavrino/device-views/type-border-color';
import { stateLabel } from './state-label';

/** The dashboard widget of a switch with labels of its own for on and off. */
@Component({
  selector: 'of-generic-device-on-off-widget',
  imports: [ButtonWidgetComponent],
  template: `
    @if (information(); as information) {
      <tn-button-widget
        [widget]="widget()"
        [isOn]="!!information.isOn"
        [borderColor]="borderColor()"
        [text]="stateLabel(information)"
        (action)="setState()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericDeviceOnOffWidgetComponent extends DeviceWidget {
  /** Names of methods of `Device`. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();

  protected readonly stateLabel = stateLabel;
  protected readonly borderColor = typeBorderColor(this);

  protected setState(): void {
    void this.send(this.getValue() ? this.functionOff() : this.functionOn(), 'widget view');
  }
}
