import { Injectable } from '@angular/core';
import { Group } from '../services-api/groups/group';

/** All lights, shutters or thermostats of a group. */
export interface GroupCommandPick {
  groupCommandType: 'LIGHTS' | 'SHUTTERS' | 'THERMOSTATS';
  groupId: string;
}

@Injectable({ providedIn: 'root' })
export class DeviceSelectorService {
  /** The way from below the home down to a group. The home's own path is empty. */
  getPathFromGroups(previousGroups: Group[], group: Group): string {
    return [...previousGroups, group].map(({ id }) => id).join('/');
  }
}
