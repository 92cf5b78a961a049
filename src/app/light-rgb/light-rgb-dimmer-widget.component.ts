import { ChangeDetectionStrategy, Component, computed, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceInformation, LightPreset } from '../services-api/devices/device-information';
import {
  getHexaRgbColorFromLightInformation,
  getHexaRgbColorFromPreset,
  getWhiteFromPreset,
} from '../services-api/utils/color-utils';
import { RangeComponent } from '../tavrino/controls/range/range.component';
import { DeviceWidget } from '../tavrino/device-views/device-widget';
import { DimmerItemSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-item-skeleton.component';
import { GenericWidgetSkeletonComponent } from '../tavrino/frames/generic-widget-skeleton/generic-widget-skeleton.component';
import { hasColorOf, presetIsEmpty } from './light-presets';
import { LightRgbPresetItemComponent } from './light-rgb-preset-item.component';

/** The widget of a colour light: a dimmer in the light's colour, and its presets. */
@Component({
  selector: 'ln-light-rgb-dimmer-widget',
  imports: [
    DimmerItemSkeletonComponent,
    GenericWidgetSkeletonComponent,
    LightRgbPresetItemComponent,
    RangeComponent,
    TranslatePipe,
  ],
  templateUrl: './light-rgb-dimmer-widget.component.html',
  styleUrl: './light-rgb-dimmer-widget.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LightRgbDimmerWidgetComponent extends DeviceWidget {
  /** The slider's level. It is sent to the light when the user lets go. */
  protected readonly intensity = linkedSignal(() => this.information()?.intensity);
  /** Index of the preset that was tapped last, until the light gets another colour; otherwise -1. */
  protected readonly presetSelected = linkedSignal<DeviceInformation | null | undefined, number>({
    source: () => this.information(),
    computation: (light, before) => {
      const index = before?.value ?? -1;
      const preset = light?.lightPresets?.[index];
      if (!preset || !hasColorOf(preset, light)) return -1;
      // The mode follows only with the box's event, so an unchanged one tells nothing
      const isNewMode = light.colorMode !== before?.source?.colorMode;
      const isOwnMode = (light.colorMode === 'COLOR') === (preset.type === 'hsb');
      return isNewMode && !isOwnMode ? -1 : index;
    },
  });
  protected readonly getHexaRgbColor = getHexaRgbColorFromLightInformation;

  protected readonly dots = computed(() => {
    const light = this.information();
    if (!light?.isColor) return [];
    return (light.lightPresets ?? []).flatMap((preset, index) =>
      presetIsEmpty(preset) || getHexaRgbColorFromPreset(preset, light) === '#000000'
        ? []
        : [{ preset: preset!, index }],
    );
  });

  /** Applies the colour of a preset, but not its brightness, which is set by the slider. */
  protected setColor(preset: LightPreset): void {
    const white = getWhiteFromPreset(preset);
    if (preset.type === 'hsb' && preset.hsb) {
      const [hue, saturation] = preset.hsb;
      void this.device().setHsb(hue, saturation, this.device().brightness);
    } else if (preset.type === 'wt' && white !== undefined) {
      void this.device().setWhiteTemperaturePercentage(white);
    }
  }
}
