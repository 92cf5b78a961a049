import { Theme } from '../../../theme/theme';
import { GroupInformation } from '../services-api/groups/group';
import { GROUP_COMMAND_TYPE } from '../services-api/sequences/sequence.constants';
import { FAVORITE_TYPE, Favorite } from '../services-api/users/favorite';

export interface GroupCommandKind {
  type: GROUP_COMMAND_TYPE;
  /** The property that tells whether a group has such devices. */
  flag: 'hasLights' | 'hasShutters' | 'hasThermostats';
  favoriteType: FAVORITE_TYPE;
  /** Translation key of its name. */
  name: string;
  icon: string;
  themeEntry: keyof Theme['groupCommands'];
  /** Name of its menu in the actions pane. */
  menu: string;
  /** Translation key of the devices' common state, if they have one. */
  stateOf?: (group: GroupInformation) => string;
}

export const ALL_LIGHTS: GroupCommandKind = {
  type: 'LIGHTS',
  flag: 'hasLights',
  favoriteType: FAVORITE_TYPE.ALL_LIGHTS,
  name: 'GROUP_LIGHTS',
  icon: 'tn-icon-group-lights-default',
  themeEntry: 'LIGHT',
  menu: 'all-lights-context-menu',
  // One light that is on is enough, whatever the others are
  stateOf: ({ isLightStateKnown, isOn }) =>
    isLightStateKnown || isOn
      ? `SEQUENCES.OPERATIONS.MODE.${isOn ? 'ON' : 'OFF'}`
      : 'UNDEFINED_STATE',
};

export const ALL_SHUTTERS: GroupCommandKind = {
  type: 'SHUTTERS',
  flag: 'hasShutters',
  favoriteType: FAVORITE_TYPE.ALL_SHUTTTERS,
  name: 'GROUP_SHUTTERS',
  icon: 'tn-icon-group-shutters-default',
  themeEntry: 'SHUTTER_BLINDS',
  menu: 'all-shutters-context-menu',
  stateOf: ({ isShutterStateKnown, isClosed }) =>
    isShutterStateKnown
      ? `GROUP_COMMANDS.${isClosed ? 'CLOSED' : 'NOT_CLOSED'}`
      : 'UNDEFINED_STATE',
};

export const ALL_THERMOSTATS: GroupCommandKind = {
  type: 'THERMOSTATS',
  flag: 'hasThermostats',
  favoriteType: FAVORITE_TYPE.ALL_THERMOSTATS,
  name: 'GROUP_THERMOSTATS',
  icon: 'tn-icon-group-thermostats-default',
  themeEntry: 'THERMOSTAT',
  menu: 'all-thermostats-context-menu',
};

export const GROUP_COMMANDS = [ALL_LIGHTS, ALL_SHUTTERS, ALL_THERMOSTATS];

/** The group command of a favourite; undefined if it is a device or a room. */
export const commandOf = (favorite: Favorite): GroupCommandKind | undefined =>
  GROUP_COMMANDS.find(({ favoriteType }) => favoriteType === favorite.type);
