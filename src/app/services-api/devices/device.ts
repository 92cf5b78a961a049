import {
  SequenceAdminService as SequenceAdminClient,
  SequenceService as SequenceClient,
} from '../../../../codegen/tavrino-module/sequences';
import { SecurityCommands } from './commands/security-commands';
import { DeviceInformation } from './device-information';
import { withEffect, withoutDefaults } from './device-state';
import { body, bodyValue, sendCommand } from '../items/requests';
import { QUIET_TIME } from '../items/waiting-writes';
import {
  SequenceContent,
  exceededLimit,
  isWholeRow,
  keyOfRow,
} from '../sequences/sequence-content';
import { TavrinoError, TavrinoErrorType } from '../connection/tavrino-error';

/**
 * A device or a sequence, with the commands of all types of devices. They are inherited from the classes in
 * `commands/`, and the theme refers to them by name. Most show their effect before the box reports it.
 */
export class Device extends SecurityCommands {
  // Shared by all devices, set once when the app starts
  static sequenceApi: SequenceClient;
  static sequenceAdminApi: SequenceAdminClient;

  enable(): Promise<void> {
    return this.operate('enable', [], { enabled: true });
  }

  disable(): Promise<void> {
    return this.operate('disable', [], { enabled: false });
  }

  setValueAsString(value: string): Promise<void> {
    return this.operate('setValueAsString', [value]);
  }

  updateItemData(changes: Record<string, unknown>): Promise<void> {
    return this.operate('updateItemData', [changes]);
  }

  doRequest(): Promise<void> {
    return this.operate('doRequest');
  }

  /** Sets the maximum of a meter's gauge. */
  setMaximumDisplayedFlowValue(value: number): Promise<void> {
    return this.setSpecificProperty('maximumDisplayedFlowValue', value);
  }

  getDeviceClassNames(): Promise<string[]> {
    return this.ask('getDeviceClassNames');
  }

  /** Requests new tokens for the embedded web page of an energy manager. */
  refreshToken(): Promise<{ idToken: string; accessToken: string }> {
    return this.ask('refreshToken');
  }

  // Sequences

  /** Saves a sequence. If it exceeds a limit, it is shown unchanged again, with an error message. */
  updateSequence({ itemName, triggers, conditions, actions }: SequenceContent): Promise<void> {
    const limit = exceededLimit({ itemName, triggers, conditions, actions });
    if (limit) {
      this.takeReport({}); // publishes the unchanged sequence, so that pages show it again
      Device.errorService.addError(
        new TavrinoError({ error: { code: limit } }, TavrinoErrorType.ServerError),
      );
      return Promise.resolve();
    }
    return this.edit(
      { itemName, triggers, conditions, actions },
      {
        pause: QUIET_TIME,
        keyOf: keyOfRow,
        isWhole: isWholeRow,
        write: ({ itemName, triggers, conditions, actions }) =>
          Device.sequenceAdminApi.sequenceAdminUpdate(
            body(this.id, itemName, triggers, conditions, actions),
          ),
      },
    );
  }

  setEnabled(isEnabled: boolean): Promise<void> {
    return sendCommand(Device.sequenceApi.setterEnabled(this.id, bodyValue(isEnabled)));
  }

  setExternalAccess(isOpen: boolean): Promise<void> {
    return sendCommand(Device.sequenceApi.setterExternalAccess(this.id, bodyValue(isOpen)));
  }

  protected override lay(
    information: DeviceInformation | null,
    values: DeviceInformation,
  ): DeviceInformation {
    return withEffect(information, values);
  }

  override toJSON() {
    return { id: this.id, information: withoutDefaults(this.known) };
  }
}
