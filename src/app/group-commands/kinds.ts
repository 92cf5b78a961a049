import { Theme } from '../../../theme/theme';
import { FAVORITE_TYPE } from '../services-api/users/favorite';

export interface GroupCommandKind {
  favoriteType: FAVORITE_TYPE;
  /** The key of its label. */
  name: string;
  icon: string;
  themeEntry: keyof Theme['groupCommands'];
  /** Its page in the actions pane. */
  menu: string;
}

export const ALL_LIGHTS: GroupCommandKind = {
  favoriteType: FAVORITE_TYPE.ALL_LIGHTS,
  name: 'GROUP_LIGHTS',
  icon: 'tn-icon-group-lights-default',
  themeEntry: 'LIGHT',
  menu: 'all-lights-context-menu',
};

export const ALL_SHUTTERS: GroupCommandKind = {
  favoriteType: FAVORITE_TYPE.ALL_SHUTTTERS,
  name: 'GROUP_SHUTTERS',
  icon: 'tn-icon-group-shutters-default',
  themeEntry: 'SHUTTER_BLINDS',
  menu: 'all-shutters-context-menu',
};

export const ALL_THERMOSTATS: GroupCommandKind = {
  favoriteType: FAVORITE_TYPE.ALL_THERMOSTATS,
  name: 'GROUP_THERMOSTATS',
  icon: 'tn-icon-group-thermostats-default',
  themeEntry: 'THERMOSTAT',
  menu: 'all-thermostats-context-menu',
};
