import { Properties } from '../box/home';
import { ANA } from '../box/users';

/** What Ana has put on her dashboard, by room: more than a screen holds. */
const WIDGETS: [room: string, type: string, devices: string[]][] = [
  ['ground-floor.living-room', 'LIGHT', ['ceiling-light', 'floor-lamp', 'reading-lamp']],
  ['ground-floor.kitchen', 'LIGHT', ['worktop', 'dining-table']],
  ['garden', 'GENERIC_DEVICE_PULSE', ['garage-door', 'gate']],
  ['garden', 'TEMPERATURE', ['greenhouse']],
  ['garden', 'LIGHT', ['terrace', 'path-lights']],
  ['ground-floor.kitchen', 'SWITCHED_SOCKET', ['coffee-machine']],
  ['ground-floor.hall', 'LIGHT', ['hall-light', 'stairs']],
  ['ground-floor.hall', 'STRIKE', ['front-door-lock']],
  ['ground-floor.living-room', 'LIGHT', ['bookshelf']],
  ['upstairs.bedroom', 'LIGHT', ['bedside-lamp', 'wardrobe']],
  ['upstairs.bedroom.dressing-room', 'LIGHT', ['dressing-table']],
  ['upstairs.children-s-room', 'LIGHT', ['night-light']],
  ['upstairs.bathroom', 'LIGHT', ['mirror', 'bathroom-ceiling']],
  ['upstairs.study', 'LIGHT', ['desk-lamp']],
  ['basement.utility-room', 'LIGHT', ['utility-light']],
  ['basement.workshop', 'LIGHT', ['workbench']],
  ['basement.workshop', 'GENERIC_DEVICE_ON_OFF', ['dust-extractor']],
  ['ground-floor.hall', 'INTRUSION_CENTRAL', ['alarm']],
  ['ground-floor.hall', 'ALARM_AREA', ['night-alarm']],
  ['ground-floor.living-room', 'THERMOSTAT', ['living-room-heating']],
  ['upstairs.children-s-room', 'TADO_THERMOSTAT', ['children-s-heating']],
  ['basement.utility-room', 'GLOBAL_HEATING_CONTROL', ['heating-control']],
  ['basement.utility-room', 'HOT_WATER', ['hot-water']],
  ['upstairs.bathroom', 'VENTILATION', ['bathroom-fan']],
  ['ground-floor.living-room', 'SHUTTER_BLINDS', ['terrace-blind']],
  ['ground-floor.kitchen', 'SHUTTER_EXTENDED', ['garden-window']],
  ['upstairs.bedroom', 'SHUTTER', ['bedroom-shutter']],
  ['basement.utility-room', 'ELECTRICITY', ['electricity']],
  ['ground-floor.living-room', 'AUDIO', ['music']],
  ['basement.workshop', 'GENERIC_DEVICE_DEAD_MAN', ['projector-lift']],
  ['upstairs.study', 'GENERIC_DEVICE', ['humidifier-target']],
  ['garden', 'CAMERA', ['garden-camera']],
  ['ground-floor.kitchen', 'SMOKE', ['kitchen-smoke-detector']],
  ['basement.workshop', 'BINARY_INPUT', ['workshop-window']],
  ['garden', 'RAIN', ['rain']],
  ['garden', 'WEATHER_AUTOMATISM', ['sun-protection']],
  ['garden', 'WEATHER_STATION', ['weather-station']],
];

/** And after these, the commands to a whole floor. */
const GROUP_WIDGETS = ['LIGHTS', 'SHUTTERS', 'THERMOSTATS'].map((kind) => ({
  type: `GROUP_${kind}_WIDGET`,
  groupId: 'fim:group:ground-floor',
}));

const SEQUENCE_WIDGETS = [
  { type: 'VESTROBE_WIDGET', deviceId: 'fim:automation:good-night', groupId: 'fim:group:root' },
  { type: 'NEXT_SEQUENCES_WIDGET', category: 'OTHERS' },
];

const WEATHER_WIDGETS = [
  { type: 'CLOCK_WIDGET', category: 'OTHERS' },
  { type: 'FEATURE', featureType: 'WEATHER_FORECAST_WIDGET', category: 'OTHERS' },
];

/** Rooms (1), and commands to all lights (2) or shutters (3) of one. */
const FAVORITES = [
  { type: 1, groupId: 'fim:group:ground-floor.kitchen' },
  { type: 1, groupId: 'fim:group:upstairs.study' },
  { type: 2, groupId: 'fim:group:upstairs' },
  { type: 3, groupId: 'fim:group:upstairs' },
];

export function dashboardOf(username: string): Properties {
  if (username !== ANA.login) return {};
  const widgets = WIDGETS.flatMap(([room, type, devices]) =>
    devices.map((device) => ({
      type: `${type}_WIDGET`,
      deviceId: `fim:device:${room}.${device}`,
      groupId: `fim:group:${room}`,
    })),
  );
  return {
    favoritesHome: JSON.stringify(FAVORITES),
    favoritesAway: JSON.stringify(FAVORITES.slice(2)),
    widgetsHome: JSON.stringify([
      ...widgets,
      ...GROUP_WIDGETS,
      ...SEQUENCE_WIDGETS,
      ...WEATHER_WIDGETS,
    ]),
    widgetsAway: JSON.stringify(widgets.slice(5, 13)),
  };
}
