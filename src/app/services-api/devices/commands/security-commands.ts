/*
 * Offers alarm and camera commands as promises, on top of the request helpers inherited from
 * `ClimateCommands`. Arming and disarming, of the whole alarm or of a zone, end in two private
 * methods that look at the known information to decide whether an expected state goes along with
 * the command. Camera movements pass through `operate` without one. Requests for the address of a
 * picture or video take a path of their own, with a time limit.
 */
import { map, timeout } from 'rxjs';
import { OperationAnswer } from '../../../../../codegen/item-client';
import { appConfiguration } from '../../../app-configuration';
import { attempt, bodyValue, send, sendCommand } from '../../items/requests';
import { DeviceInformation } from '../device-information';
import { ClimateCommands } from './climate-commands';
import { DeviceRequests } from './device-requests';

/** Commands for alarms and cameras. */
export abstract class SecurityCommands extends ClimateCommands {
  // Alarms

  arm(code: string | null = null): Promise<void> {
    return this.setArmed(true, code);
  }

  disarm(code: string | null = null): Promise<void> {
    return this.setArmed(false, code);
  }

  /**
   * `zone` is the position in `alarmZones`, counted from 0, and is sent to the box unchanged.
   */
  armZone(zone: number, code: string | null = null): Promise<void> {
    return this.setZoneArmed(true, zone, code);
  }

  disarmZone(zone: number, code: string | null = null): Promise<void> {
    return this.setZoneArmed(false, zone, code);
  }

  /**
   * Resolves with the whole answer, so the caller gets `retryCounter` along with the status.
   */
  checkCode(code: string): Promise<OperationAnswer<{ status: boolean; retryCounter: number }>> {
    return send(this.request('checkCode', [code]));
  }

  /**
   * Writes the code as a property, in the body of the request, whereas `clearCode` runs an
   * operation.
   */
  setterCode(code: string): Promise<void> {
    return sendCommand(DeviceRequests.deviceApi.setterCode(this.id, bodyValue(code)));
  }

  clearCode(): Promise<void> {
    return this.operate('clearCode');
  }

  // The expected state is only shown while the real one is unknown: nobody may take an alarm for armed that isn't

  private setArmed(isArmed: boolean, code: string | null): Promise<void> {
    return attempt(() => {
      // Only null counts as unknown. With `isArmed` null, arming passes `{ isArmed: true }`; with
      // false or undefined it passes no expected state.
      const isUnknown = this.information.value!.isArmed === null;
      return this.operate(isArmed ? 'arm' : 'disarm', [code], isUnknown ? { isArmed } : undefined);
    });
  }

  private setZoneArmed(isArmed: boolean, zone: number, code: string | null): Promise<void> {
    return attempt(() => {
      const { alarmZones, isArmedAggregate } = this.information.value!;
      // The state of the whole alarm decides, not that of the zone. For a position without a zone
      // this is undefined, and the command goes out without an expected state.
      const isUnknown = alarmZones![zone] && isArmedAggregate === null;
      // Works on the information it is given when called, not on the zones read above. It sets
      // `status` and leaves `isArmed`, the reported state, alone. Arming zone 1 of three replaces
      // the second element; the others stay the same objects.
      const withZone = ({ alarmZones }: DeviceInformation) => ({
        alarmZones: alarmZones!.map((known, index) =>
          index === zone ? { ...known, status: isArmed } : known,
        ),
      });
      return this.operate(
        isArmed ? 'armZone' : 'disarmZone',
        [zone, code],
        isUnknown ? withZone : undefined,
      );
    });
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

  /** With `isThroughBox`, the address works outside the home too: the box forwards the request to the camera. */
  getImageURL(isThroughBox: boolean, properties: object | null = {}): Promise<string> {
    return this.askInTime('getImageURL', isThroughBox, properties);
  }

  /**
   * The default replaces undefined only: an explicit null is passed on as null.
   */
  getVideoURL(isThroughBox: boolean, properties: object | null = {}): Promise<string> {
    return this.askInTime('getVideoURL', isThroughBox, properties);
  }

  recordImage(properties: object): Promise<unknown> {
    return this.ask('recordImage', properties);
  }

  recordVideo(properties: object): Promise<unknown> {
    return this.ask('recordVideo', properties);
  }

  /**
   * Like the other movements and the zoom, this passes no expected state: `DeviceInformation`
   * lists no field for where a camera points.
   */
  moveUp(degrees: number): Promise<void> {
    return this.operate('moveUp', [degrees]);
  }

  moveDown(degrees: number): Promise<void> {
    return this.operate('moveDown', [degrees]);
  }

  moveLeft(degrees: number): Promise<void> {
    return this.operate('moveLeft', [degrees]);
  }

  moveRight(degrees: number): Promise<void> {
    return this.operate('moveRight', [degrees]);
  }

  zoomIn(step: number): Promise<void> {
    return this.operate('zoomIn', [step]);
  }

  zoomOut(step: number): Promise<void> {
    return this.operate('zoomOut', [step]);
  }

  updateStreamProfile(name: string, settings: unknown): Promise<void> {
    return this.operate('updateStreamProfile', [name, settings]);
  }

  reapplyConfiguration(): Promise<void> {
    return this.operate('reapplyConfiguration');
  }

  wakeCameraUp(): Promise<void> {
    return this.operate('wakeCameraUp');
  }

  /** Cancels the request after a time limit. It is repeated often, and browsers allow few requests at a time. */
  private askInTime(operation: 'getImageURL' | 'getVideoURL', ...args: unknown[]): Promise<string> {
    // `timeout` unsubscribes from the request if no answer comes in time, and the observable then
    // fails with a `TimeoutError`. Otherwise `map` takes the address out of the answer.
    return send(
      this.request<string>(operation, args).pipe(
        timeout(appConfiguration.cameraRequestTimeout),
        map(({ result }) => result),
      ),
    );
  }
}
