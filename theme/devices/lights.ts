import { DeviceEntry, ThemeVariables } from '../theme';

export const light = ({ colors }: ThemeVariables): DeviceEntry => {
  const look = { borderColorOn: colors.light, borderColorOff: colors.off };
  return {
    item: {
      component: 'generic-on-off-item',
      parameters: {
        ...look,
        functionOn: 'switchOn',
        functionOff: 'switchOff',
        valueParameter: 'isOn',
      },
    },
    icons: {
      default: {
        icon: 'tn-icon-light-bulb',
        iconOn: 'tn-icon-light-bulb-on',
        iconOff: 'tn-icon-light-bulb icon-disable',
      },
    },
  };
};
