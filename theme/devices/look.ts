import { ThemeVariables } from '../theme';

/** The colours of a device that is on or off. */
export function onOffLook({ colors }: ThemeVariables, kind: keyof ThemeVariables['colors']) {
  const color = colors[kind];
  return {
    color,
    borderColorOn: color,
    borderColorOff: colors.off,
    innerGradientColorOn: `${color}33`,
  };
}
