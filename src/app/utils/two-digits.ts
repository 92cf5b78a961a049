/** As clocks and calendars write a number: 7 is "07". */
export const twoDigits = (value: number) => String(value).padStart(2, '0');
