import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Device } from '../../../services-api/devices/device';
import { Group } from '../../../services-api/groups/group';
import { DetailHeaderComponent } from '../../frames/detail-header/detail-header.component';
import { GenericDetailsExtendedComponent } from '../generic/generic-details-extended.component';
import { OnOffView } from './on-off-view';

/** The detail page of a device that is switched on and off. */
@Component({
  selector: 'tn-on-off-detail',
  imports: [AsyncPipe, DetailHeaderComponent, GenericDetailsExtendedComponent],
  template: `
    <tn-detail-header [device]="device()" [group]="group()" [color]="color()" />
    @if (device().information | async; as information) {
      @let isOn = getValue(information);
      <tn-generic-details-extended
        [device]="device()"
        [group]="group()"
        [color]="color()"
        [icon]="isOn ? 'iconOn' : 'iconOff'"
        [buttonClass]="isOn ? 'buttonOn' : 'buttonOff'"
        [innerGradientColor]="isOn ? innerGradientColorOn() : 'rgba(66, 66, 66, 0.5)'"
        [borderColor]="isOn ? borderColorOn() : borderColorOff()"
        (select)="setState(device(), 'detail view')"
      />
    }
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OnOffDetailComponent extends OnOffView {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  readonly color = input<string>();
  readonly innerGradientColorOn = input<string>();
}
