import { ThemePart, ThemeVariables } from '../theme';
import { climateOptions } from './climate';
import { roomOptions } from './rooms';
import { securityOptions } from './security';
import { sensorOptions } from './sensors';

/**
 * All that users can automate. Take an option away with care: the editor removes the rows of stored
 * sequences that the theme doesn't offer.
 */
export const options = (variables: ThemeVariables): ThemePart => ({
  options: { ...roomOptions, ...climateOptions(variables), ...securityOptions, ...sensorOptions },
});
