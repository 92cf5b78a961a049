/*
 * Wraps the shared dimmer tile for a light and supplies its level, icons and border colour.
 * Nothing is drawn until the light's information has arrived. The names of the switching methods
 * and of the state are handed over as strings together with the tile itself, so a search for
 * callers of `switchOn` has to include templates.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import { getHexaRgbColorFromLightInformation } from '../services-api/utils/color-utils';
import { DeviceTile } from '../tavrino/device-views/device-tile';
import { DimmerItemSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-item-skeleton.component';

/** The tile of a light with a dimmer, in the light's colour. */
@Component({
  selector: 'ln-light-rgb-with-dimmer-item',
  imports: [DimmerItemSkeletonComponent],
  template: `
    @if (information(); as information) {
      <tn-dimmer-skeleton-item
        [partOf]="this"
        functionOn="switchOn"
        functionOff="switchOff"
        stateParameter="isOn"
        [goToDetailsOnClick]="false"
        [value]="information.intensity"
        [percentageParameter]="percentageParameter()"
        [isActive]="information.intensity !== 0"
        [borderColorOn]="getHexaRgbColor(information)"
        [iconOn]="iconOn()"
        [iconOff]="iconOff()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LightRgbWithDimmerItemComponent extends DeviceTile {
  readonly iconOn = input('iconOn');
  readonly iconOff = input('iconOff');
  /** Colour of the border for lights without colours. */
  readonly borderColor = input<string>();
  readonly percentageParameter = input<string>();

  /**
   * A light that is dimmable but has no colours gets the `borderColor` input, which may be
   * undefined. Any other light gets a colour computed from its state, even one that is neither
   * dimmable nor coloured.
   */
  protected getHexaRgbColor(light: DeviceInformation): string | undefined {
    return light.isDimmable && !light.isColor
      ? this.borderColor()
      : getHexaRgbColorFromLightInformation(light);
  }
}
