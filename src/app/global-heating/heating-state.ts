/** The heating is on in all modes except `OFF`; off if the mode is missing. */
export const isHeatingOn = (mode: unknown) => !!mode && mode !== 'OFF';
