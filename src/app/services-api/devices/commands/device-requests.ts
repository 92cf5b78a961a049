import { Observable, map } from 'rxjs';
import {
  GetterOf,
  OperationAnswer,
  OperationOf,
  PropertyAnswer,
} from '../../../../../codegen/item-client';
import { DeviceService as DeviceClient } from '../../../../../codegen/tavrino-module/devices';
import { ApiItem } from '../../items/api-item';
import { Effect } from '../../items/shared-record';
import { body, bodyValue, send } from '../../items/requests';
import { DeviceInformation } from '../device-information';

/** Base class of devices: sends their commands to the box. */
export abstract class DeviceRequests extends ApiItem<DeviceInformation> {
  /** Shared by all devices, set once when the app starts. */
  static deviceApi: DeviceClient;

  /** Writes any property. The new value is shown at once. */
  setSpecificProperty(property: string, value: unknown): Promise<void> {
    return this.sendWith({ [property]: value }, () =>
      DeviceRequests.deviceApi.setProperty(this.id, property, bodyValue(value)),
    );
  }

  /** Sends a command. Its `effect`, if given, is shown before the box has reported it. */
  operate(
    operation: OperationOf<DeviceClient>,
    args: unknown[] = [],
    effect?: Effect<DeviceInformation>,
  ): Promise<void> {
    DeviceRequests.waitingWrites.prepareFor(operation);
    return this.sendWith(effect, () => this.request(operation, args));
  }

  /** Debounced: sends only the last of several calls. The promise resolves at once, not when the box has answered. */
  async operateSoon(
    operation: OperationOf<DeviceClient>,
    args: unknown[],
    effect?: Effect<DeviceInformation>,
  ): Promise<void> {
    // Each mode has its own default setpoint, so changes for different modes don't replace each other
    const name =
      operation === 'setDefaultTemperatureSetpoint' ? `${operation} ${args[0]}` : operation;
    DeviceRequests.waitingWrites.put(this.id, name, this.request(operation, args), {
      settled: this.expect(effect),
    });
  }

  /** Sends an operation and returns its result. */
  protected ask<T>(operation: OperationOf<DeviceClient>, ...args: unknown[]): Promise<T> {
    return send(this.request<T>(operation, args).pipe(map(({ result }) => result)));
  }

  protected can(getter: GetterOf<DeviceClient>): Promise<boolean> {
    return send(this.read<boolean>(getter).pipe(map((value) => value || false)));
  }

  /** Reads the current value of a property from the box. */
  protected read<T>(getter: GetterOf<DeviceClient>): Observable<T | undefined> {
    return DeviceRequests.deviceApi[getter]<T>(this.id, '').pipe(
      map((answer: PropertyAnswer<T> | null) => answer?.value),
    );
  }

  protected request<T>(
    operation: OperationOf<DeviceClient>,
    args: unknown[],
  ): Observable<OperationAnswer<T>> {
    return DeviceRequests.deviceApi[operation]<T>(this.id, body(...args));
  }
}
