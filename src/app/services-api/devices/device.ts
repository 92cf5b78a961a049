import { Observable, map } from 'rxjs';
import {
  GetterOf,
  OperationAnswer,
  OperationOf,
  PropertyAnswer,
} from '../../../../codegen/item-client';
import { DeviceService as DeviceClient } from '../../../../codegen/tavrino-module/devices';
import {
  SequenceAdminService as SequenceAdminClient,
  SequenceService as SequenceClient,
} from '../../../../codegen/tavrino-module/sequences';
import { setArmed, setZoneArmed } from './alarm-commands';
import { DeviceCommands } from './device-commands';
import { DeviceInformation } from './device-information';
import { withEffect, withoutDefaults } from './device-state';
import { attempt, body, bodyValue, send, sendCommand } from '../items/requests';
import {
  MAXIMUM_CONDITIONS,
  SEQUENCE_CONTENT,
  SequenceContent,
  exceededLimit,
  firstConditions,
} from '../sequences/sequence-content';
import { TavrinoError, TavrinoErrorType } from '../connection/tavrino-error';
import { TavrinoErrorService } from '../connection/tavrino-error.service';
import { WaitingWrites } from '../items/waiting-writes';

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

  setPulseDuration(duration: number): Promise<void> {
    return this.setSpecificProperty('pulseDuration', duration);
  }

  /** The most that a meter's dial shows. */
  setMaximumDisplayedFlowValue(value: number): Promise<void> {
    return this.setSpecificProperty('maximumDisplayedFlowValue', value);
  }

  async setLightPresets(lightPresets: DeviceInformation['lightPresets']): Promise<void> {
    this.change({ lightPresets });
    const request = Device.deviceApi.setterLightPresets(this.id, bodyValue(lightPresets));
    Device.waitingWrites.put(this.id, 'lightPresets', request);
  }

  // Alarms

  arm(code: string | null = null): Promise<void> {
    return setArmed(this, true, code);
  }

  disarm(code: string | null = null): Promise<void> {
    return setArmed(this, false, code);
  }

  armZone(zone: number, code: string | null = null): Promise<void> {
    return setZoneArmed(this, true, zone, code);
  }

  disarmZone(zone: number, code: string | null = null): Promise<void> {
    return setZoneArmed(this, false, zone, code);
  }

  checkCode(code: string): Promise<OperationAnswer<{ status: boolean; retryCounter: number }>> {
    return send(this.request('checkCode', [code]));
  }

  setterCode(code: string): Promise<void> {
    return sendCommand(Device.deviceApi.setterCode(this.id, bodyValue(code)));
  }

  // Cameras

  isImage(): Promise<boolean> {
    return this.can('getterIsImage');
  }

  isMove(): Promise<boolean> {
    return this.can('getterIsMove');
  }

  isRecord(): Promise<boolean> {
    return this.can('getterIsRecord');
  }

  isVideo(): Promise<boolean> {
    return this.can('getterIsVideo');
  }

  isZoom(): Promise<boolean> {
    return this.can('getterIsZoom');
  }

  isProfiles(): Promise<unknown> {
    return send(this.read('getterIsProfiles'));
  }

  /** The address may lead through the box, for those who aren't at home. */
  getImageURL(isThroughBox: boolean, properties: object | null = {}): Promise<string> {
    return this.ask('getImageURL', isThroughBox, properties);
  }

  getVideoURL(isThroughBox: boolean, properties: object | null = {}): Promise<string> {
    return this.ask('getVideoURL', isThroughBox, properties);
  }

  recordImage(properties: object): Promise<unknown> {
    return this.ask('recordImage', properties);
  }

  recordVideo(properties: object): Promise<unknown> {
    return this.ask('recordVideo', properties);
  }

  getDeviceClassNames(): Promise<string[]> {
    return this.ask('getDeviceClassNames');
  }

  /** New tokens for the page that an energy manager shows. */
  refreshToken(): Promise<{ idToken: string; accessToken: string }> {
    return this.ask('refreshToken');
  }

  // Sequences

  /** A sequence that grows beyond a limit is shown as it was, and the user is told. */
  updateSequence(sequence: SequenceContent): Promise<void> {
    return attempt(async () => {
      const limit = exceededLimit(sequence);
      if (limit) {
        const { conditions } = this.information.value ?? {};
        this.change(
          limit === MAXIMUM_CONDITIONS ? { conditions: firstConditions(conditions) } : {},
        );
        Device.errorService.addError(
          new TavrinoError({ error: { code: limit } }, TavrinoErrorType.ServerError),
        );
        return;
      }
      const { itemName, triggers, conditions, actions } = sequence;
      this.change({ itemName, triggers, conditions, actions });
      const request = Device.sequenceAdminApi.sequenceAdminUpdate(
        body(this.id, itemName, triggers, conditions, actions),
      );
      Device.waitingWrites.put(this.id, 'updateSequence', request);
    });
  }

  setEnabled(isEnabled: boolean): Promise<void> {
    return sendCommand(Device.sequenceApi.setterEnabled(this.id, bodyValue(isEnabled)));
  }

  setExternalAccess(isOpen: boolean): Promise<void> {
    return sendCommand(Device.sequenceApi.setterExternalAccess(this.id, bodyValue(isOpen)));
  }

  // How commands reach the box

  operate(operation: OperationOf<DeviceClient>, ...args: unknown[]): Promise<void> {
    return sendCommand(this.request(operation, args));
  }

  /** Sends the last of several calls, once the user pauses. */
  async operateSoon(operation: OperationOf<DeviceClient>, ...args: unknown[]): Promise<void> {
    // Each mode has a default of its own, so a change of one doesn't replace that of another
    const name =
      operation === 'setDefaultTemperatureSetpoint' ? `${operation} ${args[0]}` : operation;
    Device.waitingWrites.put(this.id, name, this.request(operation, args));
  }

  /** For operations that give a result. */
  private ask<T>(operation: OperationOf<DeviceClient>, ...args: unknown[]): Promise<T> {
    return send(this.request<T>(operation, args).pipe(map(({ result }) => result)));
  }

  private can(getter: GetterOf<DeviceClient>): Promise<boolean> {
    return send(this.read<boolean>(getter).pipe(map((value) => value || false)));
  }

  /** Reads a property from the box itself. */
  private read<T>(getter: GetterOf<DeviceClient>): Observable<T | undefined> {
    return Device.deviceApi[getter]<T>(this.id, '').pipe(
      map((answer: PropertyAnswer<T> | null) => answer?.value),
    );
  }

  private request<T>(
    operation: OperationOf<DeviceClient>,
    args: unknown[],
  ): Observable<OperationAnswer<T>> {
    return Device.deviceApi[operation]<T>(this.id, body(...args));
  }

  override change(effect: DeviceInformation): void {
    this.information.next(withEffect(this.information.value, effect));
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

  override toJSON() {
    return { id: this.id, information: withoutDefaults(this.information.value) };
  }
}
