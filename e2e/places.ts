/*
 * Describes the app as trees of views, each with the steps that open and leave it, and exports
 * them as tours that start at the dashboard. Small builders make the nodes, while the pages for
 * rooms and devices are derived from the demo house: room walks down a group and asks device for
 * the views of each device in it. The trees are built while the module loads, so a constant has to
 * stand above the first call that reads it. The choice of one device per kind also serves to build
 * a dashboard of widgets.
 */
import { Item } from '../demo/box/home';
import { ANA } from '../demo/box/users';
import { furnish } from '../demo/house';
import { ALARM_CODE } from '../demo/house/devices';
import { themeDocument } from '../theme/theme-document';
import { themes } from '../theme/themes';

/** The English name of a button to tap, or a control to tap, hold or type into. */
export type Step = string | { selector: string; isHeld?: boolean; text?: string };

/** A page or other view of the app, and how to open it from the view before. */
export interface Place {
  /** Name of the page in the address; none for views without an address of their own. */
  page?: string;
  /** The taps that open it. */
  entry: Step[];
  /** The taps that leave it; by default, the back or close button of its title bar, or a tap beside it. */
  exit?: Step[];
  /** The page that is shown after leaving, if it isn't the view before. */
  backTo?: string;
  /** Steps to repeat after a reload, for state that is kept in memory only. */
  afterReload?: Step[];
  /** For a device's page, the type of the device. */
  type?: string;
  isPhoneOnly?: boolean;
  /** The views that are opened from this one. */
  children: Place[];
}

/**
 * The keys of its devices and widgets decide which device types count as a kind and which of them
 * have a widget.
 */
export const THEME = themeDocument(themes['monochromatic']);
/**
 * Loaded once and shared, because device looks its item up in KINDS by identity, and an equal copy
 * would not be found.
 */
const ITEMS = furnish();

type Steps = Step | Step[];

/**
 * Flattening lets the entry be one step or a list: 'History' becomes ['History'], and a list stays
 * as it is. The steps start from the parent view, so one entry can pass through several pages.
 */
const page = (page: string, entry: Steps, ...children: Place[]): Place => ({
  page,
  entry: [entry].flat(),
  children,
});
/**
 * Without an exit the field stays undefined, which stands for the default way out. Where the same
 * control opens and closes a view, it is passed twice, as for DAY.
 */
const view = (entry: Steps, exit?: Steps, ...children: Place[]): Place => ({
  entry: [entry].flat(),
  exit: exit ? [exit].flat() : undefined,
  children,
});
/**
 * Puts a tap on the menu before the entry, so 'Energy' becomes the two steps 'Menu' and 'Energy'.
 */
const fromMenu = (name: string, entry: string, ...children: Place[]) =>
  page(name, ['Menu', entry], ...children);
/**
 * Marks just the places passed in; their children keep their own way back. It returns a list, so
 * callers spread it into the children of a page.
 */
const backTo = (backTo: string, ...places: Place[]) =>
  places.map((place): Place => ({ ...place, backTo }));
/**
 * Like leftBy, it returns a changed copy, and a value set here replaces one that the place had
 * before. Children don't inherit the steps, so a deeper view needs its own full list.
 */
const resumedBy = (afterReload: Step[], place: Place): Place => ({ ...place, afterReload });
const leftBy = (exit: Steps, place: Place): Place => ({ ...place, exit: [exit].flat() });

const the = (selector: string) => ({ selector });
/**
 * Adds the flag to a copy, so the same control can be used for a tap in one place and for a hold
 * in another.
 */
const hold = (control: { selector: string }): Step => ({ ...control, isHeld: true });
/**
 * Compares the whole text, so a name that is only part of a longer one doesn't match the wrong
 * tile.
 */
const tile = (name: string) => the(`tn-product-item-loader:has(:text-is("${name}")) button`);
const icon = (name: string) => the(`button:has(.tn-icon-${name})`);
/**
 * Positions count from 1, as usual in CSS, and include every child of the list, whatever its kind.
 */
const row = (list: string, position: number) => the(`.tn-list.${list} > :nth-child(${position})`);

/**
 * Picks the picture source by its place in the list: 1 opens the gallery, 3 the camera and 4 the
 * icons. A source added in front of these shifts the numbers.
 */
const source = (position: number) => the(`.tn-list > :nth-child(${position})`);

/**
 * One step for each element of the code, then the confirmation. It is put after the tap on a
 * protected device, and used again after a reload.
 */
const CODE = [...ALARM_CODE, 'OK'];
const AS_WIDGETS = view('Show as widgets', 'Show as icons');
const HOME_STATUS = the('db-floating-button .main');
const ROOM_PICTURE = hold(the('na-previous-group tn-group-item-image'));
/**
 * Matches by the attribute and not by its value, so the same selector finds the row both when it
 * is folded and when it is open.
 */
const DAY = the('.tn-row[aria-expanded]');

/**
 * The pages for curves and periods are children of the chart and not of its settings, since their
 * entries begin on the chart with the tap on 'Settings'. The two types of settings marked with
 * backTo return to the chart directly, skipping the settings page they were opened from.
 */
const CHART = page(
  'device-measures',
  'History',
  page('device-measures-scale', the('footer [aria-label]')),
  page('measures-graphic-datas', 'Energy'),
  page(
    'device-measures-settings',
    'Settings',
    ...backTo(
      'device-measures',
      page('device-measures-comparison-type', 'Type of comparison'),
      page('device-measures-tariffs-and-costs', 'Tariffs and prices'),
    ),
  ),
  page('device-measures-curves', ['Settings', 'Type of comparison', 'Devices', 'Curves']),
  page(
    'device-measures-periods',
    ['Settings', 'Type of comparison', 'Periods', 'Period'],
    ...backTo('device-measures', page('device-measures-periods-custom', 'Custom')),
  ),
);

/** The views that are opened from the pages of some devices. */
const FROM_DEVICES: Record<string, Place[]> = {
  'Ceiling light': [
    page(
      'device-settings-menu',
      'Options',
      ...backTo(
        'device-details',
        page('favorites-context-menu', 'Favourite'),
        page('device-custom-icon-menu', 'Choose an icon'),
        page('detail-header-info-context-menu', 'Information'),
      ),
    ),
  ],
  'Floor lamp': [view('Presets')],
  Music: [{ ...view('Play mode'), isPhoneOnly: true }],
  'Living room heating': [
    page(
      'thermostat-time-program',
      'Time program',
      view('Add a time', 'Cancel'),
      view('Copy to another thermostat'),
      view(DAY, DAY, view(the('.setting .tn-row'), 'Cancel'), view('Copy this day')),
    ),
  ],
  'Kitchen heating': [page('thermostat-mode-settings', 'Mode targets')],
  'Children’s heating': [view('History')],
  Alarm: [resumedBy([...CODE, 'Zones'], page('intrusion-central-areas', 'Zones'))],
  'Heating control': [page('global-heating-context-menu', 'Heating zones')],
  'Energy manager': [page('mirel-iframe', 'Open the energy manager')],
  'Sun protection': [page('weather-automatism-fronts', 'Façades')],
  'Garden camera': [
    leftBy(
      'Back to the camera',
      page('camera-gallery', 'Recordings', page('camera-gallery-detail', the('button:has(img)'))),
    ),
  ],
};

/** One device for each kind of menu with quick commands. */
const WITH_MENU = [
  'Living room heating',
  'Terrace blind',
  'Alarm',
  'Bedroom shutter',
  'Hot water',
  'Projector lift',
  'Sun protection',
];

/**
 * The function is hoisted, but it reads THEME, which therefore has to be set above. This line in
 * turn must come before the first call of room, which reaches device and reads KINDS.
 */
const KINDS = kindsOfDevices(ITEMS);

/**
 * Returns no, one or two places: the details, opened by holding the tile, and the menu of quick
 * commands, opened by a tap. Most devices that are like an earlier one give an empty list, which
 * keeps the tours short.
 */
function device(item: Item): Place[] {
  const { itemName, deviceType, isCodeProtected } = item.properties;
  const name = String(itemName);
  // The empty list for unprotected devices lets the same code below serve both cases, as spreading
  // it adds no steps.
  const code = isCodeProtected ? CODE : [];
  const details = page(
    'device-details',
    [hold(tile(name)), ...code],
    ...(FROM_DEVICES[name] ?? []),
  );
  // The details are visited if the device stands for its kind, or if FROM_DEVICES lists views that
  // can be reached only through it. Both places get the code again after a reload, and for a
  // device without a code that list is empty.
  return [
    ...(KINDS.includes(item) || details.children.length
      ? [{ ...details, type: String(deviceType) }]
      : []),
    ...(WITH_MENU.includes(name) ? [page('context-menu', [tile(name), ...code])] : []),
  ].map((place) => resumedBy(code, place));
}

/** A group with its subgroups and devices. */
function room(id: string): Place {
  // An unknown id makes this throw while the module loads, so a renamed group in the demo house
  // shows up before any tour starts.
  const { itemName, content } = ITEMS.find((item) => item.id === id)!.properties;
  // Subgroups are walked recursively. A device can be listed in several groups, but it is taken
  // only in the one that its id names, so it isn't visited twice. The order is that of ITEMS, not
  // of the group's content.
  const inside = ITEMS.filter((item) => (content as string[]).includes(item.id)).flatMap((item) =>
    item.type === 'GROUP' ? room(item.id) : roomOf(item.id) === id ? device(item) : [],
  );
  return page('navigation', String(itemName), ...inside);
}

const rooms = (...children: Place[]) => page('navigation', 'Rooms', ...children);

/**
 * The children are shared between two tours. Those with 'Living room' as a step of their entry go
 * to one tour, and the other takes the rest by identity, so no room is lost or repeated.
 */
const GROUND_FLOOR = room('fim:group:ground-floor');
/** Has so many pages that it makes a tour of its own. */
const LIVING_ROOM = GROUND_FLOOR.children.filter(({ entry }) => entry.includes('Living room'));

/**
 * The loop gives two places for each kind of device, both from the same button: a tap opens the
 * menu and a hold opens the details of the command.
 */
const WHOLE_HOME = [
  page('search', 'Search'),
  page('edit-group-order', 'Change the order'),
  page(
    'navigation-group-background',
    ROOM_PICTURE,
    page('navigation-default-gallery', source(1)),
    page('group-custom-icon-menu', source(4)),
  ),
  ...['lights', 'shutters', 'thermostats'].flatMap((kind) => [
    page(`all-${kind}-context-menu`, the(`gc-all-${kind} button`)),
    page('group-command-details', hold(the(`gc-all-${kind} button`))),
  ]),
];

const ENERGY = fromMenu(
  'my-energy',
  'Energy',
  AS_WIDGETS,
  page(
    'device-details',
    tile('Electricity'),
    page('energy-counter-total', 'Meter readings'),
    page(
      'device-counter-settings',
      'Settings',
      ...backTo('device-details', page('device-counter-edit', 'Top of the gauge')),
    ),
    CHART,
  ),
);

/**
 * The row numbers depend on the triggers, conditions and actions of the demo sequence that is
 * opened here. When that sequence changes, they have to be adapted, or a tap opens another editor
 * than the page named beside it.
 */
const SEQUENCE_EDITOR = page(
  'sequence-main',
  'Edit',
  view('Delete', 'Cancel'),
  page('sequence-main-triggers', 'Add a trigger'),
  page(
    'sequence-time-trigger',
    row('triggers', 1),
    page(
      'sequence-time-trigger-repeat',
      'Repeat',
      page('sequence-time-trigger-repeat-week', 'Daily or weekly'),
      page('sequence-time-trigger-repeat-month', 'Monthly'),
      page('sequence-time-trigger-repeat-year', 'Yearly'),
    ),
  ),
  page('sequence-main-conditions', 'Add a condition'),
  page('sequence-home-status-condition', row('conditions', 1)),
  page('sequence-options-features', row('conditions', 3)),
  page('sequence-main-actions', 'Add an action', page('sequence-nav-group', 'Control a device')),
  page('sequence-groups-actions', row('actions', 1)),
  page('sequence-options', row('actions', 2)),
  page('sequence-delay-action', row('actions', 5)),
  page('sequence-item-list', row('actions', 6)),
  page('sequence-home-status-action', row('actions', 7)),
  page('sequence-actions-edit', 'Reorder or remove actions'),
  page(
    'sequence-notification',
    row('notification', 1),
    page('sequence-notification-recipients', 'Recipients'),
  ),
);

/**
 * The two sequences have different types, which are set by hand here because these pages don't
 * come from device. Leaving the editor leads to the list and not to the details that opened it.
 */
const SEQUENCES = fromMenu(
  'sequence-list',
  'Sequences',
  AS_WIDGETS,
  { ...page('device-details', hold(tile('Morning shutters'))), type: 'SEQUENCE' },
  {
    ...page(
      'device-details',
      hold(tile('Holiday evening')),
      ...backTo('sequence-list', SEQUENCE_EDITOR),
    ),
    type: 'VESTROBE',
  },
);

/** Home-screen buttons get new ids at each start, so after a reload these steps start again at the list. */
const TO_NAME = ['Add an action', 'Garden', 'Path lights', 'Next'];
/**
 * Each deeper page repeats a longer part of TO_NAME: one tap for the selector, three for the
 * action and all four for the name.
 */
const NEW_WIDGET = resumedBy(
  TO_NAME.slice(0, 1),
  page(
    'mobile-widget-selector',
    'Add an action',
    ...backTo(
      'my-mobile-widgets',
      resumedBy(
        TO_NAME.slice(0, 3),
        page(
          'mobile-widget-action',
          ['Garden', 'Path lights'],
          resumedBy(TO_NAME, page('mobile-widget-name', 'Next')),
        ),
      ),
    ),
  ),
);

const SETTINGS = fromMenu(
  'settings',
  'Settings',
  page('settings-language', 'Language', view(the('us-choice-row button'))),
  page('settings-unit-format', 'Units and date format'),
  page('theme', 'Theme'),
  page('installer-access', 'Installer access'),
  page(
    'background',
    'Background',
    page(
      'background-image-source',
      'Change the picture',
      page('background-default-gallery', source(1)),
    ),
  ),
  page('my-mobile-widgets', 'Phone widgets', NEW_WIDGET, page('mobile-widget-edit', 'Edit')),
);

/**
 * Both views lead out of the home, so their exits log in again, and the tour can go on from the
 * dashboard. After the list of boxes it is enough to choose the box, but after logging out the
 * name and password are typed too.
 */
const BOXES = [
  leftBy(
    ['HOMEBOX', 'Log in'],
    fromMenu(
      'server-discovery/list',
      'Other box',
      view('Remove boxes', icon('interface-check')),
      leftBy('Cancel', page('server-discovery/add', 'Add a box')),
    ),
  ),
  leftBy(
    [
      { selector: '[autocomplete=username]', text: ANA.login },
      { selector: '[type=password]', text: ANA.password },
      'Log in',
    ],
    fromMenu('server-discovery/login', 'Log out'),
  ),
];

/** Only for desktops and browsers, since phones have a native camera screen. */
const WEBCAM = [
  rooms(
    page(
      'navigation-group-background',
      ROOM_PICTURE,
      page('navigation-background-camera', source(3)),
    ),
  ),
  fromMenu(
    'settings',
    'Settings',
    page(
      'background',
      'Background',
      page('background-image-source', 'Change the picture', page('background-camera', source(3))),
    ),
  ),
];

/**
 * The entry is empty because a tour begins here and needs no tap to get to this page.
 */
const dashboard = (...children: Place[]) => page('dashboard', [], ...children);

/** All pages and sheets of the app, with all rooms and kinds of devices, in parts of similar length. */
export const TOURS = {
  dashboard: dashboard(
    view('Menu', 'Close'),
    view(HOME_STATUS, HOME_STATUS),
    page('favorite-actions-list', 'Choose favourites'),
    page('favorite-widgets-list', 'Choose widgets'),
    ...BOXES,
  ),
  'living-room': dashboard(rooms({ ...GROUND_FLOOR, children: LIVING_ROOM })),
  'ground-floor': dashboard(
    rooms({
      ...GROUND_FLOOR,
      children: GROUND_FLOOR.children.filter((place) => !LIVING_ROOM.includes(place)),
    }),
  ),
  'whole-home': dashboard(rooms(...WHOLE_HOME)),
  upstairs: dashboard(rooms(room('fim:group:upstairs'))),
  basement: dashboard(rooms(room('fim:group:basement'))),
  garden: dashboard(rooms(room('fim:group:garden'))),
  webcam: dashboard(...WEBCAM),
  sequences: dashboard(SEQUENCES),
  'side-menu': dashboard(
    fromMenu('my-home-status', 'Sequences by status', page('sequencesList', 'Night')),
    ENERGY,
    fromMenu('my-cameras', 'Cameras'),
    fromMenu('my-alarms', 'Alarms', AS_WIDGETS, page('code', tile('Night alarm'))),
    fromMenu('notifications', 'Notifications', page('notification-details', 'Washing machine.')),
  ),
  settings: dashboard(
    fromMenu('dashboard-location-settings', 'Location'),
    SETTINGS,
    fromMenu(
      'about',
      'About',
      page('app-version', 'App version'),
      page('gcu-list-menu', 'Terms of use'),
    ),
  ),
};

function roomOf(id: string): string {
  // Swaps the first 'device' for 'group' and cuts the last part:
  // 'fim:device:ground-floor.kitchen.worktop' becomes 'fim:group:ground-floor.kitchen'. This
  // relies on ids that spell out the place of a device.
  return id.replace('device', 'group').replace(/\.[^.]+$/, '');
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

/** One device for each combination of type and abilities, since views depend on both. */
function kindsOfDevices(items: Item[]): Item[] {
  // A Map keeps the order of insertion, so the result follows the order of the items.
  const kinds = new Map<string, Item>();
  for (const item of items) {
    const { properties } = item;
    // Types without an entry in the theme are left out, so a new type needs one before its page is
    // visited as a kind.
    if (!(String(properties['deviceType']) in THEME.devices)) continue;
    // Types and the three abilities of lamps count with their value, other properties only by
    // being there. So isDimmable=true and isDimmable=false make two kinds, while two lamps that
    // differ just in itemName are one.
    const traits = Object.entries(properties).map(([name, value]) =>
      /Type$|^is(Dimmable|Color|WhiteTemperature)$/.test(name) ? `${name}=${value}` : name,
    );
    // Sorting makes the key independent of the order in which an item lists its properties.
    const kind = traits.sort().join();
    // The first device of a kind stands for it, so reordering the demo house can change which
    // device is visited.
    if (!kinds.has(kind)) kinds.set(kind, item);
  }
  return [...kinds.values()];
}
