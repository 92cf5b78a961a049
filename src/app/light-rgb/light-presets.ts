import { DeviceInformation, LightPreset } from '../services-api/devices/device-information';
import { getWhiteFromPreset } from '../services-api/utils/color-utils';

export type Slot = LightPreset | null | undefined;

const SLOTS = 6;

/** Extends the stored list to the full number of slots. */
export const getLightPresets = (stored: Slot[] | null | undefined): Slot[] =>
  Array.from({ length: SLOTS }, (_, index) => stored?.[index] ?? null);

export const presetIsEmpty = (slot: Slot): boolean =>
  !slot?.hsb && getWhiteFromPreset(slot) === undefined;

/** Whether the light has the colour of a preset, apart from the rounding of the box. */
export function hasColorOf(preset: LightPreset, light: DeviceInformation): boolean {
  const pairs =
    preset.type === 'hsb'
      ? [0, 1].map((part) => [preset.hsb?.[part], light.hsb?.[part]])
      : [[getWhiteFromPreset(preset), light.whiteTemperaturePercentage]];
  return pairs.every(([one, other]) => Math.abs((one ?? NaN) - (other ?? NaN)) <= 1);
}

/** The list of presets after saving the light's current state in a slot. If the light is off, the slot is emptied. */
export function withPresetSaved(light: DeviceInformation, index: number): Slot[] {
  const list = [...(light.lightPresets ?? [])];
  const preset = presetOf(light);
  if (preset) list[index] = light.intensity ? preset : null;
  return Array.from(list, (slot) => slot ?? null);
}

function presetOf(light: DeviceInformation): LightPreset | undefined {
  const intensity = light.intensity ?? 0;
  switch (light.colorMode) {
    case 'COLOR':
      return light.hsb
        ? { hsb: [light.hsb[0], light.hsb[1], intensity], wt: null, type: 'hsb' }
        : undefined;
    case 'WHITE':
    case 'WHITE_TEMPERATURE': {
      const white = Math.round(light.whiteTemperaturePercentage ?? 0);
      return { hsb: null, wt: white || null, wti: [white, Math.round(intensity)], type: 'wt' };
    }
    default:
      return undefined;
  }
}
