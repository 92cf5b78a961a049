/*
 * Answers, for the buttons, menu and pages, which modes a thermostat has, how they look and
 * whether the user may choose. The functions keep no state, and the answers differ mainly by
 * `isTado`.
 */
import { DeviceInformation } from '../../services-api/devices/device-information';
import { OPERATING_MODE, THERMOSTATS_CONFIG } from '../../services-api/devices/enums';

type Thermostat = DeviceInformation | null | undefined;

/**
 * The `Record` type makes compilation fail if a mode is added to `OPERATING_MODE` without an icon.
 */
const ICONS: Record<OPERATING_MODE, string> = {
  COMFORT: 'tn-icon-thermostat-mode-comfort',
  STANDBY: 'tn-icon-interface-presence-standby',
  ECONOMY: 'tn-icon-thermostat-mode-night',
  PROTECTION: 'tn-icon-tado-protection',
  AUTO: 'tn-icon-tado-auto-white',
  AUTO_DEROGATION: 'tn-icon-tado-auto-derogation',
};

/**
 * Null and undefined give false, so an unknown thermostat is treated as an ordinary one.
 */
export const isTado = (thermostat: Thermostat) => thermostat?.deviceType === 'TADO_THERMOSTAT';

/** The modes that a thermostat supports. Each is also the translation key of its name. */
export const modesOf = (thermostat?: Thermostat): readonly OPERATING_MODE[] =>
  THERMOSTATS_CONFIG[isTado(thermostat) ? 'tado' : 'thermostat'].operatingMode;

/**
 * For tado, `operatingModeFormat` is ignored.
 */
export const hasModeChoice = (thermostat: DeviceInformation) =>
  isTado(thermostat) || thermostat.operatingModeFormat !== 'DONT_USE';

export const modeIcon = (mode: OPERATING_MODE) => ICONS[mode];

/** Whether somebody is at home, for thermostats that detect it. */
export function presenceOf(thermostat: DeviceInformation) {
  if (!isTado(thermostat) || !thermostat['homeAwayStatus']) return undefined;
  // Any other status that isn't empty counts as away.
  return thermostat['homeAwayStatus'] === 'HOME'
    ? { icon: 'tn-icon-tado-home', text: 'THERMOSTATS.HOME' }
    : { icon: 'tn-icon-tado-away', text: 'THERMOSTATS.AWAY' };
}
