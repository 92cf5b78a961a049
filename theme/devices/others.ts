/*
 * Builds the theme's entries for audio, scenes, web requests, generic values, drives, energy
 * managers and priorities from the theme variables. `others` runs the builders and files their
 * results under device type keys. The widgets beside them are written out on their own and don't
 * read the device entries. A device's colour name therefore stands both in its builder and in the
 * widgets that take colours, and a new colour has to be set in both places.
 */
import type { IconName } from '../icons';
import { DeviceEntry, IconFolders, ThemePart, ThemeVariables } from '../theme';
import { buttonIconFolders, iconFolders } from './icon-folders';
import { entryColors, onOffLook } from './look';

/** For devices that look the same in every state. */
const plainIcons = (icon: IconName, others: IconName[] = []): IconFolders => ({
  default: { icon: `tn-icon-${icon}` },
  ...Object.fromEntries(others.map((name) => [name, { icon: `tn-icon-${name}` }])),
});

/**
 * `mobileWidget` finds a device's own button pictures by its type key. Its table is keyed by plain
 * strings, so renaming `AUDIO` or `GENERIC_DEVICE_DEAD_MAN` in `others` would lose those pictures
 * without an error from that table.
 */
function audio(variables: ThemeVariables): DeviceEntry {
  // Item and details receive this same object, so a change made to it for one view shows up in the
  // other.
  const parameters = onOffLook(variables, 'scene');
  return {
    colors: entryColors(variables, 'scene'),
    item: { component: 'audio-item', parameters },
    details: { component: 'audio-details', parameters },
    icons: iconFolders('device-audio', 'device-audio'),
  };
}

function scene(variables: ThemeVariables): DeviceEntry {
  // The details spread these into a new object before adding `borderColorRed`, which keeps that
  // extra setting out of the item.
  const parameters = onOffLook(variables, 'scene');
  return {
    colors: entryColors(variables, 'scene'),
    item: { component: 'knx-scene-item', parameters },
    details: {
      component: 'knx-scene-detail',
      parameters: { ...parameters, borderColorRed: 'var(--tn-danger)' },
    },
    icons: buttonIconFolders('knx-scene-default', 'knx-scene-default', [
      'device-television',
      'device-coffee',
      'device-fireplace',
    ]),
  };
}

function webRequest(variables: ThemeVariables): DeviceEntry {
  const parameters = onOffLook(variables, 'other');
  return {
    colors: entryColors(variables, 'other'),
    item: { component: 'url-item', parameters },
    details: { component: 'url-detail', parameters },
    icons: buttonIconFolders('device-url', 'device-url', ['device-sprinkler', 'device-bell']),
  };
}

/**
 * `plainIcons` gives a folder for the default and one for each alternative: `device-value` becomes
 * `default: { icon: 'tn-icon-device-value' }`, and `device-pump` becomes `'device-pump': { icon:
 * 'tn-icon-device-pump' }`.
 */
const value = (variables: ThemeVariables): DeviceEntry => ({
  colors: entryColors(variables, 'other'),
  item: { component: 'generic-item' },
  details: { component: 'generic-device-detail', parameters: { color: variables.colors.other } },
  icons: plainIcons('device-value', ['device-pump', 'device-fan', 'device-radiator']),
});

function drive(variables: ThemeVariables): DeviceEntry {
  // Shared by details and menu; the item takes no parameters.
  const parameters = { color: variables.colors.other };
  return {
    colors: entryColors(variables, 'other'),
    item: { component: 'deadman-item' },
    details: { component: 'deadman-details', parameters },
    menu: { component: 'deadman-menu', parameters },
    icons: plainIcons('device-deadman', ['device-garage', 'device-gate', 'device-monitor']),
  };
}

/**
 * Without a second argument the list of alternatives is empty, so the icons consist of the
 * `default` folder alone.
 */
const energyManager = (variables: ThemeVariables): DeviceEntry => ({
  colors: entryColors(variables, 'energy'),
  item: { component: 'mirel-item' },
  details: { component: 'mirel-detail', parameters: { color: variables.colors.energy } },
  icons: plainIcons('device-mirel'),
});

/** A priority is set by the home's installation; the app only shows whether it is active. */
function priority(variables: ThemeVariables): DeviceEntry {
  // Names the property to read but no functions for switching on or off, unlike `switching` in
  // `switches.ts`. The widget in `others` repeats this merge, so change both together.
  const parameters = { ...onOffLook(variables, 'other'), valueParameter: 'isOn' };
  return {
    colors: entryColors(variables, 'other'),
    item: {
      component: 'generic-on-off-item',
      parameters: { ...parameters, goToDetailsOnClick: true },
    },
    details: { component: 'generic-on-off-details', parameters },
    icons: iconFolders('device-priority', 'device-priority'),
  };
}

export const others = (variables: ThemeVariables): ThemePart => ({
  devices: {
    AUDIO: audio(variables),
    GENERIC_DEVICE: value(variables),
    GENERIC_DEVICE_DEAD_MAN: drive(variables),
    KNX_SCENE: scene(variables),
    MIREL: energyManager(variables),
    PRIORITY: priority(variables),
    URL: webRequest(variables),
  },
  widgets: {
    AUDIO_WIDGET: { component: 'audio-widget', parameters: onOffLook(variables, 'scene'), rows: 4 },
    GENERIC_DEVICE_WIDGET: {
      component: 'generic-device-widget',
      parameters: entryColors(variables, 'other'),
    },
    GENERIC_DEVICE_DEAD_MAN_WIDGET: {
      component: 'deadman-widget',
      parameters: entryColors(variables, 'other'),
    },
    KNX_SCENE_WIDGET: {
      component: 'knx-scene-widget',
      parameters: entryColors(variables, 'scene'),
    },
    MIREL_WIDGET: { component: 'mirel-widget' },
    PRIORITY_WIDGET: {
      component: 'on-off-widget-skeleton',
      parameters: { ...onOffLook(variables, 'other'), valueParameter: 'isOn' },
    },
    URL_WIDGET: { component: 'url-widget', parameters: entryColors(variables, 'other') },
  },
});
