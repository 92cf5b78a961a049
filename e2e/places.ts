import { Item } from '../demo/box/home';
import { themeDocument } from '../theme/theme-document';
import { themes } from '../theme/themes';

/** Something that the app can show. */
export interface Place {
  name: string;
  address: string;
  /** For what has no address that is known beforehand: the things to tap there, as selectors. */
  taps?: string[];
  /** The page that the taps lead to, if it is another. */
  leadsTo?: string;
  isPhoneOnly?: boolean;
}

export const THEME = themeDocument(themes['monochromatic']);

const ROOT = 'fim:group:root';
const FLOOR = 'fim:group:ground-floor';
const KITCHEN = 'fim:group:ground-floor.kitchen';
const HOLIDAY = 'fim:automation:Sequence:holiday-evening';
const POWER = 'fim:measure:electricity';
const COLOR = '%23f6c177';

const device = (path: string) => `fim:device:${path}`;
const roomOf = (id: string) => id.replace('device', 'group').replace(/\.[^.]+$/, '');
const inRoom = (id: string) => `${id}/${roomOf(id)}`;

const LAMP = device('ground-floor.living-room.ceiling-light');
const THERMOSTAT = device('ground-floor.living-room.living-room-heating');
const ALARM = device('ground-floor.hall.alarm');
const CAMERA = device('garden.garden-camera');
const METER = device('basement.utility-room.electricity');
const HEATING = device('basement.utility-room.heating-control');
const SHADING = device('garden.sun-protection');

const SEQUENCE = `${HOLIDAY}/${ROOT}`;
const CHART = `${inRoom(METER)}/${POWER}`;
const GALLERY = `camera-gallery/${inRoom(CAMERA)}/ALL_TYPES`;

const pageOf = (id: string) => `device-details/${inRoom(id)}`;
const nameOf = (page: string) => page.split('/')[0];
const named = (name: string, place: Place): Place => ({ ...place, name });

const master = (page: string): Place => ({ name: nameOf(page), address: page });
const detail = (beside: string, page: string): Place => ({
  name: nameOf(page),
  address: `${beside}(detail:${page})`,
});
const settings = (over: string, page: string): Place => ({
  name: nameOf(page),
  address: `navigation(detail:${over}//settings:${page})`,
});
const actions = (page: string): Place => ({
  name: nameOf(page),
  address: `navigation(actions:${page})`,
});

const ROOMS = [
  master('navigation'),
  master('search'),
  ...[
    `edit-group-order/${KITCHEN}`,
    `navigation-group-background/${KITCHEN}`,
    `navigation-default-gallery/${KITCHEN}`,
    `navigation-background-camera/${KITCHEN}`,
  ].map((page) => detail('navigation', page)),
  settings(`navigation-group-background/${KITCHEN}`, `group-custom-icon-menu/${KITCHEN}`),
  ...Object.entries({ lights: 2, shutters: 3, thermostats: 4 }).flatMap(([kind, type]) => [
    named(`all-${kind}`, detail('navigation', `group-command-details/${FLOOR}/${type}`)),
    actions(`all-${kind}-context-menu/${FLOOR}`),
  ]),
];

const DEVICE_OPTIONS = [
  ...[
    `device-settings-menu/${inRoom(LAMP)}/${COLOR}`,
    `detail-header-info-context-menu/${LAMP}/device`,
    `device-custom-icon-menu/${LAMP}/${COLOR}`,
    `favorites-context-menu/${inRoom(LAMP)}/0`,
  ].map((page) => settings(pageOf(LAMP), page)),
  settings(pageOf(THERMOSTAT), `thermostat-mode-settings/${THERMOSTAT}/${COLOR}`),
  settings(pageOf(THERMOSTAT), `thermostat-time-program/${THERMOSTAT}/${COLOR}`),
  settings(pageOf(HEATING), `global-heating-context-menu/${inRoom(HEATING)}/${COLOR}`),
  settings(pageOf(SHADING), `weather-automatism-fronts/${inRoom(SHADING)}/${COLOR}`),
  ...[
    THERMOSTAT,
    ALARM,
    SHADING,
    device('basement.utility-room.hot-water'),
    device('basement.workshop.projector-lift'),
    device('ground-floor.living-room.terrace-blind'),
    device('upstairs.bedroom.bedroom-shutter'),
  ].map((id) => named(`menu-${id.split('.').at(-1)}`, actions(`context-menu/${inRoom(id)}`))),
];

const ENERGY = [
  master('my-energy'),
  ...[
    `energy-counter-total/${inRoom(METER)}/ENERGY_VOLUME/COUNTER.TOTALS/${COLOR}`,
    `device-counter-settings/${METER}/ENERGY_FLOW/100/10000/${COLOR}`,
    `device-counter-edit/${METER}/ENERGY_FLOW/100/10000`,
  ].map((page) => settings(pageOf(METER), page)),
  detail('navigation', `device-measures/${CHART}/${COLOR}`),
  ...[
    `device-measures-settings/${CHART}`,
    `device-measures-scale/${CHART}/${COLOR}/DAY`,
    `device-measures-comparison-type/${CHART}`,
    `device-measures-tariffs-and-costs/${inRoom(METER)}`,
    `device-measures-periods/${POWER}/${COLOR}`,
    `device-measures-periods-custom/0/${POWER}/${COLOR}`,
    `device-measures-curves/${POWER}`,
    `measures-graphic-datas/${POWER}/${COLOR}/Wh/EUR/KWH`,
  ].map((page) => settings(`device-measures/${CHART}/${COLOR}`, page)),
  actions(`mirel-iframe/${device('basement.utility-room.energy-manager')}`),
];

const SECURITY = [
  master('my-alarms'),
  detail('my-alarms', `code/${inRoom(ALARM)}/${COLOR}/click`),
  settings(pageOf(ALARM), `intrusion-central-areas/${ALARM}`),
  master('my-cameras'),
  detail('navigation', GALLERY),
  settings(GALLERY, `camera-gallery-detail/garden-1/${inRoom(CAMERA)}/ALL_TYPES/0`),
  master('notifications'),
  detail('notifications', 'notification-details/notification-2'),
];

const SEQUENCES = [
  master('my-home-status'),
  detail('my-home-status', 'sequencesList/fim:automation:night'),
  master('sequence-list'),
  named('device-vestrobe', detail('sequence-list', `device-details/${SEQUENCE}`)),
  named(
    'device-sequence',
    detail('sequence-list', `device-details/fim:automation:Sequence:morning-shutters/${ROOT}`),
  ),
  ...[
    `sequence-main/${SEQUENCE}`,
    `sequence-main-triggers/${SEQUENCE}`,
    `sequence-main-conditions/${SEQUENCE}`,
    `sequence-main-actions/${SEQUENCE}`,
    `sequence-item-list/${SEQUENCE}`,
    `sequence-nav-group/${SEQUENCE}/DEVICES/ACTION`,
    `sequence-options/${LAMP}/${ROOT}/${HOLIDAY}/ACTION/lamp`,
    `sequence-options-features/WEATHER_FORECAST/${ROOT}/${HOLIDAY}/CONDITION/mild`,
    `sequence-time-trigger/${SEQUENCE}/at-dusk`,
    `sequence-time-trigger-repeat/${SEQUENCE}/20:00:00/TIME/once`,
    `sequence-time-trigger-repeat-week/${SEQUENCE}/18:07:00/EPHEMERIS/BEFORE_SUNSET/00:5:00/at-dusk`,
    `sequence-time-trigger-repeat-month/${SEQUENCE}/19:00:00/TIME/monthly`,
    `sequence-time-trigger-repeat-year/${SEQUENCE}/17:30:00/TIME/yearly`,
    `sequence-home-status-condition/${SEQUENCE}`,
    `sequence-groups-actions/SHUTTERS/${ROOT}/${HOLIDAY}/ACTION/shutters`,
    `sequence-delay-action/${SEQUENCE}/pause`,
    `sequence-home-status-action/${SEQUENCE}/night`,
    `sequence-notification/${SEQUENCE}`,
    `sequence-notification-recipients/${SEQUENCE}`,
  ].map((page) => detail('sequence-list', page)),
  settings(`sequence-main/${SEQUENCE}`, `sequence-actions-edit/${SEQUENCE}`),
];

const PHONE_WIDGETS = detail('settings', 'my-mobile-widgets');
const NEW_WIDGET = [
  '.tn-tiles .add',
  ...['Ground floor', 'Kitchen', 'Worktop'].map((name) => `.detail button:has-text("${name}")`),
  '.detail .tn-action-bar .primary',
];
const widgetStep = (page: string, taps: number): Place => ({
  name: page,
  address: PHONE_WIDGETS.address,
  taps: NEW_WIDGET.slice(0, taps),
  leadsTo: page,
});

const SETTINGS = [
  master('dashboard-location-settings'),
  master('settings'),
  ...[
    'settings-language',
    'settings-unit-format',
    'theme',
    'installer-access',
    'background',
    'background-image-source',
    'background-default-gallery',
    'background-camera',
  ].map((page) => detail('settings', page)),
  widgetStep('mobile-widget-selector', 1),
  widgetStep('mobile-widget-action', 4),
  widgetStep('mobile-widget-name', 5),
  PHONE_WIDGETS,
  detail('settings', 'mobile-widget-edit'),
  master('about'),
  detail('about', 'app-version'),
  detail('about', 'gcu-list-menu'),
];

const tapped = (name: string, { address }: Place, ...taps: string[]): Place => ({
  name,
  address,
  taps,
});
const devicePage = (path: string) => detail('navigation', pageOf(device(path)));
const icon = (name: string) => `:is(button, tn-round-button):has(.tn-icon-${name})`;
const PROGRAM = settings(pageOf(THERMOSTAT), `thermostat-time-program/${THERMOSTAT}/${COLOR}`);
const DAY = '.settings .tn-row[aria-expanded]';

/** What opens over a page, or changes it, without an address of its own. */
const SHEETS = [
  tapped('side-menu', master('navigation'), 'bm-menu-button button'),
  tapped('home-statuses', master('dashboard'), 'db-floating-button .main'),
  ...['sequence-list', 'my-energy', 'my-alarms'].map((page) =>
    tapped(`${page}-widgets`, master(page), icon('interface-list-widgets')),
  ),
  tapped(
    'light-presets',
    devicePage('ground-floor.living-room.floor-lamp'),
    `.detail .tn-btn:has(.tn-icon-interface-palette)`,
  ),
  {
    ...tapped('play-mode', devicePage('ground-floor.living-room.music'), '.detail .narrow button'),
    isPhoneOnly: true,
  },
  tapped(
    'thermostat-measures',
    devicePage('upstairs.children-s-room.children-s-heating'),
    icon('thermostat-measures'),
  ),
  tapped('program-copy', PROGRAM, '.settings .tn-row:has(.tn-icon-thermostat-copy)'),
  tapped('program-day', PROGRAM, DAY, '.setting .tn-row'),
  tapped('program-copy-day', PROGRAM, DAY, `.line ${icon('thermostat-copy')}`),
  tapped('program-add', PROGRAM, `.settings ${icon('interface-plus')}`),
  tapped('languages', detail('settings', 'settings-language'), 'us-choice-row button'),
];

function devicePlaces(items: Item[]): Place[] {
  return kindsOfDevices(items).map(({ id }) =>
    named(`device-${id.split('.').at(-1)}`, detail('navigation', pageOf(id))),
  );
}

/** A dashboard with every kind of device that has a widget. */
export const widgetsOf = (items: Item[]) =>
  kindsOfDevices(items)
    .map(({ id, properties }) => ({
      type: `${properties['deviceType']}_WIDGET` as const,
      deviceId: id,
      groupId: roomOf(id),
    }))
    .filter(({ type }) => type in THEME.widgets);

/** The views of a type differ by what the device can do, so each kind has its turn. */
function kindsOfDevices(items: Item[]): Item[] {
  const kinds = new Map<string, Item>();
  for (const item of items) {
    const { properties } = item;
    if (!(String(properties['deviceType']) in THEME.devices)) continue;
    const traits = Object.entries(properties).map(([name, value]) =>
      /Type$|^is(Dimmable|Color|WhiteTemperature)$/.test(name) ? `${name}=${value}` : name,
    );
    const kind = traits.sort().join();
    if (!kinds.has(kind)) kinds.set(kind, item);
  }
  return [...kinds.values()];
}

/** With their tiles. */
function roomPlaces(items: Item[]): Place[] {
  return items
    .filter(({ properties }) => String(properties['content']).includes('fim:device'))
    .map(({ id }) => {
      const names = id.split('.');
      const way = names.map((_, i) => names.slice(0, i + 1).join('.'));
      return named(`room-${id.split(/[.:]/).at(-1)}`, master(`navigation/${way.join('%2F')}`));
    });
}

/** Every page and sheet of the app, and the rooms and devices among these items of the demo home. */
export const placesIn = (items: Item[]): Place[] => [
  master('dashboard'),
  detail('dashboard', 'favorite-actions-list'),
  detail('dashboard', 'favorite-widgets-list'),
  ...ROOMS,
  ...roomPlaces(items),
  ...devicePlaces(items),
  ...DEVICE_OPTIONS,
  ...ENERGY,
  ...SECURITY,
  ...SEQUENCES,
  ...SETTINGS,
  ...SHEETS,
  named('boxes', master('server-discovery/list')),
  named('add-box', master('server-discovery/add')),
];
