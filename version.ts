/** The version of this app. */
export { version as clientVersion } from './package.json';
/** The oldest box software that the app accepts. */
export const minServerVersion = '1.3.0';
/** The version of the terms of use that the user must have accepted. */
export const gcuVersion = '1.5.0';
