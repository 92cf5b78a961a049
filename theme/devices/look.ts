import { ThemeVariables } from '../theme';

export type ColorName = keyof ThemeVariables['colors'];

/** The colours of a device that is on or off. */
export function onOffLook({ colors }: ThemeVariables, name: ColorName) {
  const color = colors[name];
  return {
    color,
    borderColorOn: color,
    borderColorOff: colors.off,
    innerGradientColorOn: `${color}33`,
  };
}
