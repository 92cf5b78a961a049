/** The version of this app. */
export const clientVersion = '3.8.0';
/** The oldest box software that the app accepts. */
export const minServerVersion = '1.3.0';
/** The version of the terms of use that the user must have accepted. */
export const gcuVersion = '1.5.0';
