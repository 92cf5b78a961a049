import { ThemePart, ThemeVariables } from '../theme';
import { climateOptions } from './climate';
import { roomOptions } from './rooms';
import { securityOptions } from './security';
import { sensorOptions } from './sensors';

/** All that users can automate. An option removed here stays in stored sequences, but can't be edited any more. */
export const options = (variables: ThemeVariables): ThemePart => ({
  options: { ...roomOptions, ...climateOptions(variables), ...securityOptions, ...sensorOptions },
});
