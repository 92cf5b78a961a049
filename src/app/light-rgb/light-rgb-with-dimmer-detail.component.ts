import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { DimmerOnOffDetailSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-on-off-detail-skeleton.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { DevicePage } from '../tavrino/device-views/device-page';

/** The detail page of a light with a dimmer. */
@Component({
  selector: 'ln-light-rgb-with-dimmer-detail',
  imports: [DetailHeaderComponent, DimmerOnOffDetailSkeletonComponent],
  template: `
    <tn-detail-header [partOf]="this" />
    @if (information(); as information) {
      <tn-dimmer-on-off-detail-skeleton
        [partOf]="this"
        [borderColor]="(information.isOn ? borderColorOn() : borderColorOff()) ?? ''"
        [format]="format()"
        [valueParameter]="valueParameter()"
        functionSetValue="setIntensity"
        [isLightRgb]="true"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LightRgbWithDimmerDetailComponent extends DevicePage {
  readonly format = input<VALUE_TYPE>();
}
