import { ThemeVariables } from '../theme';

export type ColorName = keyof ThemeVariables['colors'];

/** The colours that screens read from a device's entry. */
export function entryColors({ colors }: ThemeVariables, name: ColorName) {
  return { color: colors[name], borderColorOn: colors[name], borderColorOff: colors.off };
}

/** The colours of a device that is on or off, as parameters that every `DeviceView` takes. */
export function onOffLook(variables: ThemeVariables, name: ColorName) {
  return { ...entryColors(variables, name), innerGradientColorOn: `${variables.colors[name]}33` };
}
