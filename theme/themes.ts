import { ThemeVariables } from './theme';

/** The themes that users can choose from, in the order shown. */
export const themes: Readonly<Record<string, ThemeVariables>> = {
  monochromatic: {
    id: 'monochromatic',
    name: 'monochromatic',
    _name: 'MONOCHROMATIC',
    mainThemeColor: '#f6c177',
    colors: {
      light: '#f6c177',
      shutter: '#f6c177',
      thermostat: '#f6c177',
      security: '#f6c177',
      energy: '#f6c177',
      scene: '#f6c177',
      other: '#f6c177',
      off: 'rgba(255, 255, 255, 0.4)',
    },
  },
  multicolour: {
    id: 'multicolour',
    name: 'multicolour',
    _name: 'MULTICOLOUR',
    mainThemeColor: '#7fc8d6',
    colors: {
      light: '#ffd166',
      shutter: '#7fb8ff',
      thermostat: '#ff9e7a',
      // Not red, which is kept for raised alarms
      security: '#6fe0c8',
      energy: '#8fd6a4',
      scene: '#c6a5f5',
      other: '#7fc8d6',
      off: 'rgba(255, 255, 255, 0.4)',
    },
  },
};
