import { OperationOf } from '../../../../codegen/item-client';
import { HomeItemGroupService as GroupClient } from '../../../../codegen/tavrino-module/groups';
import { HomeItemAdminService as GroupAdminClient } from '../../../../codegen/tavrino-module/home-items';
import { ApiItem, Information } from '../items/api-item';
import type { Device } from '../devices/device';
import { OPERATING_MODE } from '../devices/enums';
import { body, ignorable, send } from '../items/requests';

export interface GroupInformation extends Information {
  itemName?: string;
  itemDescription?: string;
  /** Data stored by apps, such as the group's icon and picture. */
  itemData?: Record<string, unknown> | null;
  /** Ids of devices, sequences and groups. */
  content?: string[] | null;
  /** Ids of devices to which group commands don't apply. */
  exclusions?: string[] | null;
  hasLights?: boolean;
  hasShutters?: boolean;
  hasThermostats?: boolean;
  hasThermostatProgramAvailable?: boolean;
  isOn?: boolean;
  isOpen?: boolean;
  isClosed?: boolean;
  isLightStateKnown?: boolean;
  isShutterStateKnown?: boolean;
  isRoot?: boolean;
  topologyLevel?: number;
  /** The cached objects of the items in `content`. */
  devices?: Device[];
  groups?: Group[];
}

/** A room, a floor or the whole home. */
export class Group extends ApiItem<GroupInformation> {
  // Shared by all groups, set once when the app starts
  static homeItemAdminApi: GroupAdminClient;
  static homeItemGroupApi: GroupClient;

  /** Without the objects of members, which are stored by themselves. */
  override toJSON() {
    const { devices, groups, ...information } = this.known ?? {};
    return { id: this.id, information };
  }

  // Commands to all members

  switchOn({ anticipate = true } = {}): Promise<void> {
    return this.operate('switchOn', [], anticipate ? { isOn: true } : undefined);
  }

  switchOff(): Promise<void> {
    return this.operate('switchOff', [], { isOn: false });
  }

  /** The new state is shown after the box has accepted the command, since moving a whole group takes time. */
  open(): Promise<void> {
    return ignorable(this.operate('open').then(() => this.expect({ isOpen: true })(true)));
  }

  close(): Promise<void> {
    return ignorable(this.operate('close').then(() => this.expect({ isOpen: false })(true)));
  }

  stop(): Promise<void> {
    return this.operate('stop');
  }

  switchToOperatingMode(operatingMode: OPERATING_MODE): Promise<void> {
    return this.operate('switchToOperatingMode', [operatingMode]);
  }

  activateThermostatProgram(): Promise<void> {
    return this.operate('activateThermostatProgram');
  }

  deactivateThermostatProgram(): Promise<void> {
    return this.operate('deactivateThermostatProgram');
  }

  // Members and data

  addElement(id: string): Promise<unknown> {
    return send(Group.homeItemGroupApi.addElement(this.id, body(id)));
  }

  removeElement(id: string): Promise<void> {
    return this.operate('removeElement', [id]);
  }

  excludeElement(id: string): Promise<void> {
    return this.operate('excludeElement', [id]);
  }

  includeElement(id: string): Promise<void> {
    return this.operate('includeElement', [id]);
  }

  updateItemData(data: Record<string, unknown>): Promise<void> {
    return this.operate('updateItemData', [data]);
  }

  removeItemDataByKey(keys: string[]): Promise<void> {
    return this.operate('removeItemDataByKey', [keys]);
  }

  setBackgroundPicture(backgroundResourceId: string): Promise<void> {
    return this.updateItemData({ backgroundResourceId });
  }

  // Operations for all groups

  getProperties(): Promise<unknown> {
    return send(Group.homeItemAdminApi.homeItemAdminGetProperties(''));
  }

  getOperations(): Promise<unknown> {
    return send(Group.homeItemAdminApi.homeItemAdminGetOperations(''));
  }

  /** `value` is the id of the root group. */
  getRootUid(): Promise<{ value: string }> {
    return send(Group.homeItemAdminApi.homeItemAdminGetterRootUid<string>(''));
  }

  private operate(
    operation: OperationOf<GroupClient>,
    args: unknown[] = [],
    effect?: GroupInformation,
  ): Promise<void> {
    Group.waitingWrites.prepareFor(operation);
    return this.sendWith(effect, () => Group.homeItemGroupApi[operation](this.id, body(...args)));
  }
}
