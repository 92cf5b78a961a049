/*
 * Builds the dashboard settings of a user: widgets and favourites for being at home and for being
 * away. dashboardOf gives them to one login and an empty object to any other, and the user
 * settings in services.ts store the result as itemData. Widgets point to devices and groups by
 * uid, so the dotted places here must equal the paths that build in plan.ts makes from the item
 * names. Renaming or moving a device in house.ts means changing its place here too.
 */
import { Properties } from '../box/home';
import { ANA } from '../box/users';

/**
 * Derives both uids from one dotted path by cutting at the last dot. 'ground-floor.hall.alarm'
 * gives the device 'fim:device:ground-floor.hall.alarm' and the group
 * 'fim:group:ground-floor.hall'. The path needs at least one dot: without it lastIndexOf returns
 * -1 and slice would just drop the last character.
 */
const device = (type: string, place: string) => ({
  type: `${type}_WIDGET`,
  deviceId: `fim:device:${place}`,
  groupId: `fim:group:${place.slice(0, place.lastIndexOf('.'))}`,
});
/**
 * Covers the whole floor and so has no deviceId: 'LIGHTS' becomes 'GROUP_LIGHTS_WIDGET'.
 */
const groundFloor = (kind: string) => ({
  type: `GROUP_${kind}_WIDGET`,
  groupId: 'fim:group:ground-floor',
});

/**
 * These six widgets appear both at home and away. Sharing the constants keeps type and uids the
 * same in the two lists.
 */
const CAMERA = device('CAMERA', 'garden.garden-camera');
const ALARM = device('INTRUSION_CENTRAL', 'ground-floor.hall.alarm');
const HEATING = device('THERMOSTAT', 'ground-floor.living-room.living-room-heating');
const GARAGE = device('GENERIC_DEVICE_PULSE', 'garden.garage-door');
const GATE = device('GENERIC_DEVICE_PULSE', 'garden.gate');
const SMOKE = device('SMOKE', 'ground-floor.kitchen.kitchen-smoke-detector');

/** Ana's most important widgets, then one of each remaining type. */
const WIDGETS_HOME = [
  { type: 'CLOCK_WIDGET', category: 'OTHERS' },
  { type: 'FEATURE', featureType: 'WEATHER_FORECAST_WIDGET', category: 'OTHERS' },
  device('LIGHT', 'ground-floor.living-room.ceiling-light'),
  device('ELECTRICITY', 'basement.utility-room.electricity'),
  CAMERA,
  HEATING,
  device('AUDIO', 'ground-floor.living-room.music'),
  device('SHUTTER_BLINDS', 'ground-floor.living-room.terrace-blind'),
  device('LIGHT', 'ground-floor.kitchen.worktop'),
  device('LIGHT', 'ground-floor.living-room.floor-lamp'),
  device('LIGHT', 'garden.path-lights'),
  device('TEMPERATURE', 'garden.greenhouse'),

  {
    type: 'VESTROBE_WIDGET',
    deviceId: 'fim:automation:Sequence:good-night',
    groupId: 'fim:group:root',
  },
  { type: 'NEXT_SEQUENCES_WIDGET', category: 'OTHERS' },
  ALARM,
  groundFloor('LIGHTS'),
  groundFloor('SHUTTERS'),
  groundFloor('THERMOSTATS'),
  device('LIGHT', 'ground-floor.living-room.reading-lamp'),
  device('SHUTTER_EXTENDED', 'ground-floor.kitchen.garden-window'),
  device('SWITCHED_SOCKET', 'ground-floor.kitchen.coffee-machine'),
  device('STRIKE', 'ground-floor.hall.front-door-lock'),
  GARAGE,
  GATE,

  device('WEATHER_STATION', 'garden.weather-station'),
  device('LIGHT', 'upstairs.children-s-room.night-light'),
  device('TADO_THERMOSTAT', 'upstairs.children-s-room.children-s-heating'),
  device('SHUTTER', 'upstairs.bedroom.bedroom-shutter'),
  device('ALARM_AREA', 'ground-floor.hall.night-alarm'),
  device('GLOBAL_HEATING_CONTROL', 'basement.utility-room.heating-control'),
  device('HOT_WATER', 'basement.utility-room.hot-water'),
  device('VENTILATION', 'upstairs.bathroom.bathroom-fan'),
  device('GENERIC_DEVICE', 'upstairs.study.humidifier-target'),
  device('GENERIC_DEVICE_DEAD_MAN', 'basement.workshop.projector-lift'),
  device('GENERIC_DEVICE_ON_OFF', 'basement.workshop.dust-extractor'),
  device('LIGHT', 'garden.terrace'),

  SMOKE,
  device('BINARY_INPUT', 'basement.workshop.workshop-window'),
  device('RAIN', 'garden.rain'),
  device('WEATHER_AUTOMATISM', 'garden.sun-protection'),
];

const WIDGETS_AWAY = [
  CAMERA,
  ALARM,
  HEATING,
  SMOKE,
  groundFloor('LIGHTS'),
  groundFloor('SHUTTERS'),
  GARAGE,
  GATE,
];

/** Type 1 is a room, 2 the commands for its lights, 3 those for its shutters. */
const FAVORITES = [
  { type: 1, groupId: 'fim:group:ground-floor.kitchen' },
  { type: 1, groupId: 'fim:group:upstairs.study' },
  { type: 2, groupId: 'fim:group:upstairs' },
  { type: 3, groupId: 'fim:group:upstairs' },
];

/**
 * The result is spread over nothing else, so a login other than ANA's ends up with no theme,
 * widgets or favourites at all.
 */
export function dashboardOf(username: string): Properties {
  if (username !== ANA.login) return {};
  // The lists are stored as JSON text, not as nested arrays. slice(2) depends on the order of
  // FAVORITES: it skips the two rooms and keeps the light and shutter commands of the upper floor.
  // A new room must go before those, and the 2 must grow with it.
  return {
    currentTheme: 'multicolour',
    favoritesHome: JSON.stringify(FAVORITES),
    favoritesAway: JSON.stringify(FAVORITES.slice(2)),
    widgetsHome: JSON.stringify(WIDGETS_HOME),
    widgetsAway: JSON.stringify(WIDGETS_AWAY),
  };
}
