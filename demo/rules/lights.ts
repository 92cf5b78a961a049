import { operation, Operations, percent, sets } from './operation';

export const lightOperations: Operations = {
  switchOn: sets({ isOn: true }),
  switchOff: sets({ isOn: false }),
  setIntensity: operation([percent], ({ change }, intensity) =>
    change({ intensity, isOn: intensity > 0 }),
  ),
};
