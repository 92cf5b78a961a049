import { Injectable } from '@angular/core';
import { Observable, debounceTime, find, firstValueFrom, map, switchMap } from 'rxjs';
import { Device } from '../services-api/devices/device';
import { DeviceService } from '../services-api/devices/device.service';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { follow, nameOf } from '../services-api/items/follow';
import { compareTexts } from '../utils/compare-texts';

/** A sequence, with the first by name of the groups that hold it. */
export interface PlacedSequence {
  device: Device;
  group: Group;
}

/** Where sequences stand. One that stands in no group is shown nowhere. */
@Injectable({ providedIn: 'root' })
export class SequenceGroupsService {
  /** Sequences that were put into a group which hasn't told of them yet. */
  private readonly joining = new Set<string>();
  /** Likewise those taken out of a group, each with that group. */
  private readonly leaving = new Set<string>();

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}

  /** By name. A reload changes everything at once, and gives one list. */
  getPlacedSequences(exceptId?: string): Observable<PlacedSequence[]> {
    return this.devices.getAllSequences().pipe(
      map((sequences) => sequences.filter(({ id }) => id !== exceptId)),
      this.groups.getGroupsForDevices(),
      map((all) => all.flatMap(({ device, groups: [group] }) => (group ? { device, group } : []))),
      switchMap((placed) =>
        follow(
          placed.map(({ device }) => device),
          ({ itemName }) => itemName,
        ).pipe(map(() => placed)),
      ),
      debounceTime(1),
      map((placed) => placed.toSorted(byLowerCaseName)),
    );
  }

  isJoining(sequenceId: string): boolean {
    return this.joining.has(sequenceId);
  }

  /** Without a group, to the whole home. Gives the group's id, or nothing if the box refuses. */
  async add(sequenceId: string, groupId?: string): Promise<string | undefined> {
    this.joining.add(sequenceId);
    const group = this.groups.get(groupId ?? (await firstValueFrom(this.groups.getRootUid())))!;
    try {
      await group.addElement(sequenceId);
    } catch {
      this.joining.delete(sequenceId);
      return undefined; // the error service has told the user
    }
    whenHolding(group, sequenceId, true).subscribe(() => this.joining.delete(sequenceId));
    return group.id;
  }

  isLeaving(sequenceId: string, group: Group): boolean {
    return this.leaving.has(`${sequenceId} ${group.id}`);
  }

  async remove(sequenceId: string, group: Group): Promise<void> {
    const key = `${sequenceId} ${group.id}`;
    this.leaving.add(key);
    try {
      await group.removeElement(sequenceId);
      whenHolding(group, sequenceId, false).subscribe(() => this.leaving.delete(key));
    } catch {
      this.leaving.delete(key); // the error service has told the user
    }
  }
}

const whenHolding = ({ information }: Group, id: string, holds: boolean) =>
  information.pipe(find((known) => !!known?.content?.includes(id) === holds));

const byLowerCaseName = (one: PlacedSequence, other: PlacedSequence) =>
  compareTexts(nameOf(one.device).toLowerCase(), nameOf(other.device).toLowerCase());
