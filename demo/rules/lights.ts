/*
 * Switches and dims lights while keeping brightness, intensity and the on state in step. Intensity
 * or brightness 0 means off, and anything above means on.
 */
import { between, list, operation, Operations, percent, sets } from './operation';

export const switchOperations: Operations = {
  switchOn: sets({ isOn: true }),
  switchOff: sets({ isOn: false }),
};

export const lightOperations: Operations = {
  ...switchOperations,
  setIntensity: operation([percent], ({ item, change }, intensity) => {
    const { hsb } = item.properties;
    change({ intensity, isOn: intensity > 0 });
    // The third value of `hsb` repeats the intensity: [120, 50, 80] at 30 becomes [120, 50, 30].
    // Lights without colour are left out, since `change` would refuse the property.
    if (list(hsb)) change({ hsb: [hsb[0], hsb[1], intensity] });
  }),
  setHsb: operation(
    [between(0, 360), percent, percent],
    ({ change }, hue, saturation, brightness) =>
      change({
        hsb: [hue, saturation, brightness],
        colorMode: 'COLOR',
        intensity: brightness,
        isOn: brightness > 0,
      }),
  ),
  setWhiteTemperaturePercentage: operation([percent], ({ change }, whiteTemperaturePercentage) =>
    change({ whiteTemperaturePercentage, colorMode: 'WHITE_TEMPERATURE', isOn: true }),
  ),
};
