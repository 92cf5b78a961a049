import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DevicePage } from '../tavrino/device-views/device-page';
import { GenericDetailsExtendedComponent } from '../tavrino/device-views/generic/generic-details-extended.component';
import { MultilineDirective } from '../tavrino/format/multiline.directive';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { stateLabel } from './state-label';

/** The page of a switch with labels of its own for on and off. */
@Component({
  selector: 'of-generic-device-on-off-detail',
  imports: [DetailHeaderComponent, GenericDetailsExtendedComponent, MultilineDirective],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      <tn-generic-details-extended [partOf]="this" [isOn]="!!getValue()" (select)="setState()">
        <p class="extraMessages" role="status" tnMultiline="2">
          {{ stateLabel(information) }}
        </p>
      </tn-generic-details-extended>
    }
  `,
  styles: `
    p {
      min-height: 1.4em;
      margin: 0;
      font-size: var(--tn-text-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GenericDeviceOnOffDetailComponent extends DevicePage {
  /** Names of methods of `Device`. */
  readonly functionOn = input<string>();
  readonly functionOff = input<string>();

  protected readonly stateLabel = stateLabel;

  protected setState(): void {
    void this.send(this.getValue() ? this.functionOff() : this.functionOn());
  }
}
