import { Injectable } from '@angular/core';
import { Observable, debounceTime, find, firstValueFrom, map, switchMap } from 'rxjs';
import { Device } from '../services-api/devices/device';
import { DeviceService } from '../services-api/devices/device.service';
import { Group } from '../services-api/groups/group';
import { GroupService } from '../services-api/groups/group.service';
import { follow, nameOf } from '../services-api/items/follow';
import { compareTexts } from '../utils/compare-texts';

/** A sequence with its group. Of several, it is the first by name. */
export interface PlacedSequence {
  device: Device;
  group: Group;
}

/** The groups of sequences. A sequence without a group isn't shown anywhere. */
@Injectable({ providedIn: 'root' })
export class SequenceGroupsService {
  /** Ids of sequences that were added to a group, until its event arrives. */
  private readonly joining = new Set<string>();
  /** The same for sequences removed from a group, together with the group. */
  private readonly leaving = new Set<string>();

  constructor(
    private readonly devices: DeviceService,
    private readonly groups: GroupService,
  ) {}

  /** Sorted by name. After a reload, it emits only once. */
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

  /** Adds a sequence to a group, by default the root group. Returns the group's id; undefined after an error. */
  async add(sequenceId: string, groupId?: string): Promise<string | undefined> {
    this.joining.add(sequenceId);
    const group = this.groups.get(groupId ?? (await firstValueFrom(this.groups.getRootUid())))!;
    try {
      await group.addElement(sequenceId);
    } catch {
      this.joining.delete(sequenceId);
      return undefined; // the error has been shown to the user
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
      this.leaving.delete(key); // the error has been shown to the user
    }
  }
}

const whenHolding = ({ information }: Group, id: string, holds: boolean) =>
  information.pipe(find((known) => !!known?.content?.includes(id) === holds));

const byLowerCaseName = (one: PlacedSequence, other: PlacedSequence) =>
  compareTexts(nameOf(one.device).toLowerCase(), nameOf(other.device).toLowerCase());
