/** The words of stored sequences whose spelling only the box decides. */

/** How a trigger or a condition compares a property with its value. */
export const OPERATORS = { EQUAL: '==', NOT_EQUAL: '!=', ABOVE: '>', BELOW: '<' } as const;

/** The way in which a value must pass its threshold for a trigger to fire. */
export const EDGES = { RISING: 'RISING', FALLING: 'FALLING' } as const;

/** The monthly repetition on the days that the user picks. */
export const SELECTED_DAY_OF_MONTH = 'SELECTED_DAY_OF_MONTH';
