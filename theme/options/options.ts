import { ThemePart, ThemeVariables } from '../theme';
import { climateOptions } from './climate';
import { roomOptions } from './rooms';
import { securityOptions } from './security';
import { sensorOptions } from './sensors';

/** All that users can automate. Stored rows of an option that is taken away stay, but can't be changed any more. */
export const options = (variables: ThemeVariables): ThemePart => ({
  options: { ...roomOptions, ...climateOptions(variables), ...securityOptions, ...sensorOptions },
});
