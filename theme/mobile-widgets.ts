import { IconClass, Theme } from './theme';

/** The look of a button on the phone's home screen. Native code parses the colours, which must be "#rrggbb". */
export interface ButtonDefinition {
  icon: IconClass;
  /** Key of one of the device type's default icons, which is then shown in place of `icon`. */
  customIconAttribute?: string;
  borderColor: string;
  backgroundColor: string;
}

/** One definition for each operation, such as `switchOff`, and one for all others. */
export type ButtonDefinitions = { default: ButtonDefinition } & Partial<
  Record<string, ButtonDefinition>
>;

/** For a button whose target or operation isn't known. */
export const FALLBACK_BUTTON: ButtonDefinition = {
  icon: 'tn-icon-interface-help',
  borderColor: '#afafb1',
  backgroundColor: '#424242',
};

/** Icons of operations that would be unclear with the icon of their device. */
const MOVES: Record<string, IconClass> = {
  open: 'tn-icon-interface-arrow-up',
  close: 'tn-icon-interface-arrow-down',
  stop: 'tn-icon-interface-media-stop',
};
const OWN_PICTURES: Partial<Record<string, Record<string, IconClass>>> = {
  AUDIO: {
    play: 'tn-icon-interface-media-play',
    pause: 'tn-icon-interface-media-pause',
    nextTrack: 'tn-icon-interface-media-song-right',
    previousTrack: 'tn-icon-interface-media-song-left',
    playFavoriteById: 'tn-icon-interface-media-favorites',
    setMute: 'tn-icon-interface-media-mute',
  },
  GENERIC_DEVICE_DEAD_MAN: { up: MOVES['open'], down: MOVES['close'], stop: MOVES['stop'] },
  SHUTTER: MOVES,
  SHUTTER_BLINDS: MOVES,
  SHUTTER_EXTENDED: MOVES,
  SHUTTERS: MOVES,
};

/**
 * The buttons of every type of device and group command, derived from the rest of the theme. They have
 * a file of their own because only phones load it. After adding an icon, run `scripts/draw-widget-pictures.ts`.
 */
export function mobileWidget({
  devices,
  groupCommands,
}: Theme): Partial<Record<string, ButtonDefinitions>> {
  const { LIGHT, SHUTTER_BLINDS, THERMOSTAT } = groupCommands;
  return Object.fromEntries([
    ...Object.entries(devices).map(([type, entry]) => {
      const icons = entry!.icons.default;
      const icon = icons['iconOn'] ?? Object.values(icons)[0];
      return buttons(type, entry!.colors.color, icon, 'iconOff' in icons ? 'iconOff' : undefined);
    }),
    buttons('LIGHTS', LIGHT.color, 'tn-icon-group-lights-default'),
    buttons('SHUTTERS', SHUTTER_BLINDS.color, 'tn-icon-group-shutters-default'),
    buttons('THERMOSTATS', THERMOSTAT.color, 'tn-icon-group-thermostats-default'),
  ]);
}

function buttons(type: string, borderColor: string, icon: IconClass, offState?: string) {
  const lit = { ...FALLBACK_BUTTON, icon, borderColor };
  const own = Object.entries(OWN_PICTURES[type] ?? {}).map(([name, icon]) => [
    name,
    { ...lit, icon },
  ]);
  const switchOff = {
    ...FALLBACK_BUTTON,
    icon: `${icon} icon-disable`,
    customIconAttribute: offState,
  };
  return [type, { default: lit, switchOff, ...Object.fromEntries(own) }];
}

const IMAGES = './assets/images/';
const FOLDERS_OF_TWO_WORDS =
  /home-status|generic-device|global-heating|group-(lights|shutters|thermostats)|hot-water|intrusion-central|knx-scene|switched-socket|weather-(automatisms|forecast)/;

/** Path of an icon's PNG file: the home screen has no access to the icon font. */
export function getPathByCssClass(cssClass: string): string {
  if (cssClass.includes(IMAGES)) return cssClass;
  const file = inFolder(cssClass.replace('tn-icon-', ''));
  return `${IMAGES}${file.replace(' icon-disable', '-dark').replace(' icon-color-grey', '-dark')}.png`;
}

/** Turns the hyphen after the folder's name into a slash. */
function inFolder(name: string): string {
  if (FOLDERS_OF_TWO_WORDS.test(name)) return name.replace(/^([^-]*-[^-]*)-/, '$1/');
  if (name.includes('weather-station')) {
    return name.replace(/weather-station-(like-BF718C|default)-/, 'weather-station/$1/');
  }
  return name.replace('-', '/');
}

/** Every icon that a button can show, without the classes that make it grey. */
export function widgetIcons(theme: Theme): string[] {
  const icons = [
    FALLBACK_BUTTON.icon,
    ...Object.values(mobileWidget(theme)).flatMap((type) =>
      Object.values(type!).map((button) => button!.icon),
    ),
    ...Object.values(theme.devices).flatMap((entry) =>
      Object.values(entry!.icons).flatMap(Object.values),
    ),
  ];
  return [...new Set(icons.map((icon: string) => icon.split(' ')[0]))];
}
