/** Texts in the triggers and conditions of stored sequences, spelt as the box and other clients spell them. */

/** Comparison of a property with its value. */
export const OPERATORS = { EQUAL: '==', NOT_EQUAL: '!=', ABOVE: '>', BELOW: '<' } as const;

/** The direction in which a value must cross the threshold to fire the trigger. */
export const EDGES = { RISING: 'RISING', FALLING: 'FALLING' } as const;

/** The monthly repetition on the days that the user picks. */
export const SELECTED_DAY_OF_MONTH = 'SELECTED_DAY_OF_MONTH';
