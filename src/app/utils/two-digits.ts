/** Pads a number with a zero: 7 is "07". */
export const twoDigits = (value: number) => String(value).padStart(2, '0');
