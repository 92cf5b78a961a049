import { Injectable } from '@angular/core';
import { Group } from '../services-api/groups/group';
import { GROUP_COMMAND_TYPE } from '../services-api/sequences/sequence.constants';

/** All lights, shutters or thermostats of a group. */
export interface GroupCommandPick {
  groupCommandType: GROUP_COMMAND_TYPE;
  groupId: string;
}

@Injectable({ providedIn: 'root' })
export class DeviceSelectorService {
  /** The path of a group: the ids from the first level down. Empty for the root group. */
  getPathFromGroups(previousGroups: Group[], group: Group): string {
    return [...previousGroups, group].map(({ id }) => id).join('/');
  }
}
