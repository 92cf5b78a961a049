import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  computed,
  effect,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceInformation } from '../services-api/devices/device-information';
import {
  HsbColor,
  getHexaRgbColorFromLightInformation,
  getWhiteFromPreset,
} from '../services-api/utils/color-utils';
import { DevicePage } from '../tavrino/device-views/device-page';
import { DimmerOnOffDetailSkeletonComponent } from '../tavrino/device-views/dimmer/dimmer-on-off-detail-skeleton.component';
import { VALUE_TYPE } from '../tavrino/format/value-type';
import { DetailHeaderComponent } from '../tavrino/frames/detail-header/detail-header.component';
import { ColorPickerComponent } from '../tavrino/pickers/color-picker/color-picker.component';
import { ColorWhiteTemperaturePickerComponent } from '../tavrino/pickers/color-white-temperature-picker/color-white-temperature-picker.component';
import { Slot, getLightPresets, presetIsEmpty, withPresetSaved } from './light-presets';
import { LightRgbPresetItemComponent } from './light-rgb-preset-item.component';

type Mode = 'HSB' | 'WT';

/** For how many milliseconds the list stays open after a preset was saved. */
const SAVED_TIME = 1200;

/** The mode of the page by the light's `colorMode`. */
const MODES: Record<string, Mode | undefined> = {
  COLOR: 'HSB',
  WHITE: 'WT',
  WHITE_TEMPERATURE: 'WT',
};

/** The page of a dimmable light, with colours, white temperatures and presets if the light has them. */
@Component({
  selector: 'ln-light-rgb-with-dimmer-detail',
  imports: [
    ColorPickerComponent,
    ColorWhiteTemperaturePickerComponent,
    DetailHeaderComponent,
    DimmerOnOffDetailSkeletonComponent,
    LightRgbPresetItemComponent,
    TranslatePipe,
  ],
  templateUrl: './light-rgb-with-dimmer-detail.component.html',
  styleUrl: './light-rgb-with-dimmer-detail.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LightRgbWithDimmerDetailComponent extends DevicePage {
  readonly format = input<VALUE_TYPE>();

  /** Whether the open list of presets is for saving or applying one. */
  protected readonly purpose = signal<'SAVE' | 'APPLY' | undefined>(undefined);
  /** Index of the slot that was just saved, while the list is still open. */
  protected readonly savedSlot = signal<number | undefined>(undefined);
  protected readonly slots = computed(() => getLightPresets(this.information()?.lightPresets));
  protected readonly presetIsEmpty = presetIsEmpty;
  protected readonly modes: Mode[] = ['HSB', 'WT'];

  private readonly reportedMode = computed(() => this.information()?.colorMode);
  /** Changes only when the box reports it. */
  protected readonly colorMode = computed(() => {
    const mode = MODES[this.reportedMode() ?? ''];
    if (!mode) console.error('Unknown value of colorMode light');
    return mode;
  });

  /** Where the choice of a colour starts: at red if the box reports none, and at the present brightness. */
  protected readonly firstColor = computed(() => {
    const [hue, saturation] = (this.information() && this.device().ownColor) ?? [0, 100];
    return [hue, saturation, this.device().brightness];
  });

  private readonly panel = viewChild<ElementRef<HTMLElement>>('panel');
  private opener?: HTMLElement;
  private closing?: ReturnType<typeof setTimeout>;

  constructor() {
    super();
    inject(DestroyRef).onDestroy(() => clearTimeout(this.closing));
    effect(() => (this.panel()?.nativeElement ?? this.opener)?.focus());
  }

  protected getHexaRgbColor(light: DeviceInformation): string | undefined {
    return light.isColor || light.isWhiteTemperature
      ? getHexaRgbColorFromLightInformation(light)
      : this.borderColorOn();
  }

  /** Sends the last value of the other mode, since the box has no command for the mode itself. */
  protected toggleColorMode(mode: Mode): void {
    if (mode === 'WT') {
      this.setWhiteTemperaturePercentage(this.information()?.whiteTemperaturePercentage ?? 0);
    } else {
      this.setHsb(new HsbColor(...this.firstColor()));
    }
  }

  protected setHsb(color: HsbColor): void {
    void this.device().setHsb(...color.toValues());
  }

  protected setWhiteTemperaturePercentage(percentage: number): void {
    void this.device().setWhiteTemperaturePercentage(percentage);
  }

  protected showPresets(purpose: 'SAVE' | 'APPLY', opener: HTMLElement): void {
    this.opener = opener;
    this.purpose.set(purpose);
  }

  protected closeOverlay(): void {
    this.purpose.set(undefined);
    this.savedSlot.set(undefined);
    clearTimeout(this.closing);
  }

  protected saveLightInformationToServer(index: number): void {
    const light = { ...this.information()!, hsb: this.device().ownColor };
    void this.device().setLightPresets(withPresetSaved(light, index));
    this.savedSlot.set(index);
    this.closing = setTimeout(() => this.closeOverlay(), SAVED_TIME);
  }

  protected applyPreset(preset: Slot): void {
    if (!preset || presetIsEmpty(preset)) return;
    const white = getWhiteFromPreset(preset);
    if (preset.type === 'hsb' && preset.hsb) {
      this.setHsb(new HsbColor(...preset.hsb));
    } else if (preset.type === 'wt' && preset.wti?.length === 2) {
      this.setWhiteTemperaturePercentage(preset.wti[0]);
      void this.device().setIntensity(preset.wti[1]);
    } else if (preset.type === 'wt' && white !== undefined) {
      this.setWhiteTemperaturePercentage(white);
    }
    this.closeOverlay();
  }
}
