import { Observable, map } from 'rxjs';
import { OperationAnswer, PropertyAnswer } from '../../../codegen/item-client';
import { DeviceService as DeviceClient } from '../../../codegen/tavrino-module/devices';
import {
  SequenceAdminService as SequenceAdminClient,
  SequenceService as SequenceClient,
} from '../../../codegen/tavrino-module/sequences';
import { DeviceCommands } from './devices/device-commands';
import { DeviceInformation } from './devices/device-information';
import { body, bodyValue, send, sendCommand } from './requests';
import { TavrinoErrorService } from './tavrino-error.service';
import { WaitingWrites } from './waiting-writes';

/** What the editor of sequences changes, always all together. */
const SEQUENCE_CONTENT = ['itemName', 'triggers', 'conditions', 'actions'] as const;

/**
 * A device or a sequence. Most commands stand in the tables of `device-commands`; here are those that
 * need more than a name. Themes name methods of this class as texts.
 */
export class Device extends DeviceCommands {
  // Shared by all devices, set once when the app starts
  static deviceApi: DeviceClient;
  static sequenceApi: SequenceClient;
  static sequenceAdminApi: SequenceAdminClient;
  static errorService: TavrinoErrorService;
  static waitingWrites: WaitingWrites;

  /** Without `anticipate`, screens wait for the box to report the new state. */
  switchOn({ anticipate = true } = {}): Promise<void> {
    if (anticipate) this.change({ isOn: true });
    return this.operate('switchOn');
  }

  switchOff({ anticipate = true } = {}): Promise<void> {
    if (anticipate) this.change({ isOn: false });
    return this.operate('switchOff');
  }

  /** Shows and writes any property. */
  setSpecificProperty(property: string, value: unknown): Promise<void> {
    this.change({ [property]: value });
    return sendCommand(Device.deviceApi.setProperty(this.id, property, bodyValue(value)));
  }

  // How commands reach the box

  operate(operation: keyof DeviceClient, ...args: unknown[]): Promise<void> {
    return sendCommand(this.request(operation, args));
  }

  /** Sends the last of several calls, once the user pauses. */
  async operateSoon(operation: keyof DeviceClient, ...args: unknown[]): Promise<void> {
    Device.waitingWrites.put(this.id, operation, this.request(operation, args));
  }

  /** For operations that give a result. */
  protected ask<T>(operation: keyof DeviceClient, ...args: unknown[]): Promise<T> {
    return send(this.request<T>(operation, args).pipe(map(({ result }) => result)));
  }

  /** Reads a property from the box itself. */
  protected read<T>(getter: keyof DeviceClient): Promise<T> {
    const request = Device.deviceApi[getter] as (
      id: string,
      expand: string,
    ) => Observable<PropertyAnswer<T>>;
    return send(request.call(Device.deviceApi, this.id, '').pipe(map(({ value }) => value)));
  }

  private request<T>(
    operation: keyof DeviceClient,
    args: unknown[],
  ): Observable<OperationAnswer<T>> {
    const request = Device.deviceApi[operation] as (
      id: string,
      body: object,
    ) => Observable<OperationAnswer<T>>;
    return request.call(Device.deviceApi, this.id, body(...args));
  }

  /** While the user's own change of a sequence is on its way, the box still reports older lists. */
  override receive(information: DeviceInformation | null): void {
    const shown = this.information.value;
    if (information && shown && Device.waitingWrites.has(this.id, 'updateSequence')) {
      information = { ...information };
      for (const key of SEQUENCE_CONTENT) information[key] = shown[key] as never;
    }
    super.receive(information);
  }
}
