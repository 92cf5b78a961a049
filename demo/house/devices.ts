import { Properties } from '../home';
import { device } from './plan';

export const light = (name: string, isOn = false) =>
  device('LIGHT', name, { isOn, isDimmable: false });

export const dimmer = (name: string, intensity: number, more: Properties = {}) =>
  device('LIGHT', name, { isOn: intensity > 0, isDimmable: true, intensity, ...more });
