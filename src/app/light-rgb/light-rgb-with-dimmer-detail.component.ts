import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Device } from '../services-api/devices/device';
import { Group } from '../services-api/groups/group';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { DimmerOnOffDetailSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-on-off-detail-skeleton.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';

/** The detail page of a light with a dimmer. */
@Component({
  selector: 'ln-light-rgb-with-dimmer-detail',
  imports: [AsyncPipe, DetailHeaderComponent, DimmerOnOffDetailSkeletonComponent],
  template: `
    <tn-detail-header [device]="device()" [group]="group()" [color]="color()" />
    @if (device().information | async; as information) {
      <tn-dimmer-on-off-detail-skeleton
        [device]="device()"
        [group]="group()"
        [color]="color()"
        [borderColor]="(information.isOn ? borderColorOn() : borderColorOff()) ?? ''"
        [format]="format()"
        [valueParameter]="valueParameter()"
        functionSetValue="setIntensity"
        [isLightRgb]="true"
      />
    }
  `,
  host: { class: 'tn-column' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LightRgbWithDimmerDetailComponent {
  readonly device = input.required<Device>();
  readonly group = input<Group | null>();

  readonly color = input<string>();
  readonly borderColorOn = input<string>();
  readonly borderColorOff = input<string>();
  /** The field that holds the brightness. */
  readonly valueParameter = input<string>();
  readonly format = input<VALUE_TYPE>();
}
