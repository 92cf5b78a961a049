/** Every heating mode but one means on; a missing one means off. */
export const isHeatingOn = (mode: unknown) => !!mode && mode !== 'OFF';
