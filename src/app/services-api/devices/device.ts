import { tap } from 'rxjs';
import {
  SequenceAdminService as SequenceAdminClient,
  SequenceService as SequenceClient,
} from '../../../../codegen/tavrino-module/sequences';
import { SecurityCommands } from './commands/security-commands';
import { DeviceInformation } from './device-information';
import { withEffect, withoutDefaults } from './device-state';
import { attempt, body, bodyValue, sendCommand } from '../items/requests';
import {
  MAXIMUM_CONDITIONS,
  SEQUENCE_CONTENT,
  SequenceContent,
  exceededLimit,
  firstConditions,
} from '../sequences/sequence-content';
import { TavrinoError, TavrinoErrorType } from '../connection/tavrino-error';
import { TavrinoErrorService } from '../connection/tavrino-error.service';

/**
 * A device or a sequence. It has the commands of all families (`commands/`, each file building on the
 * one before), and themes name them as texts. Most show their effect before the box reports it.
 */
export class Device extends SecurityCommands {
  // Shared by all devices, set once when the app starts
  static sequenceApi: SequenceClient;
  static sequenceAdminApi: SequenceAdminClient;
  static errorService: TavrinoErrorService;

  /** What the box has reported of a sequence while the user's own change was on its way. */
  private heldBack?: DeviceInformation;
  /** The names and lists that the user's changes have replaced since then: a late report of one is no news. */
  private replaced?: Set<string>;

  enable(): Promise<void> {
    this.change({ enabled: true });
    return this.operate('enable');
  }

  disable(): Promise<void> {
    this.change({ enabled: false });
    return this.operate('disable');
  }

  setValueAsString(value: string): Promise<void> {
    return this.operate('setValueAsString', value);
  }

  updateItemData(changes: Record<string, unknown>): Promise<void> {
    return this.operate('updateItemData', changes);
  }

  doRequest(): Promise<void> {
    return this.operate('doRequest');
  }

  /** The most that a meter's dial shows. */
  setMaximumDisplayedFlowValue(value: number): Promise<void> {
    return this.setSpecificProperty('maximumDisplayedFlowValue', value);
  }

  getDeviceClassNames(): Promise<string[]> {
    return this.ask('getDeviceClassNames');
  }

  /** New tokens for the page that an energy manager shows. */
  refreshToken(): Promise<{ idToken: string; accessToken: string }> {
    return this.ask('refreshToken');
  }

  // Sequences

  /** A sequence that grows beyond a limit, or may be old, is shown as it was, and the user is told. */
  updateSequence(sequence: SequenceContent): Promise<void> {
    return attempt(async () => {
      // The box takes only whole sequences: this one could undo what others have changed unheard
      if (this.mayBeOld) {
        Device.errorService.addError(new TavrinoError({ status: 0 }, TavrinoErrorType.ServerError));
        return;
      }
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
      this.replaced ??= new Set();
      for (const key of SEQUENCE_CONTENT)
        this.replaced.add(JSON.stringify([key, this.information.value?.[key]]));
      this.change({ itemName, triggers, conditions, actions });
      const request = Device.sequenceAdminApi.sequenceAdminUpdate(
        body(this.id, itemName, triggers, conditions, actions),
      );
      // What was reported before the request leaves is overwritten by it, unless it fails
      let overwritten: DeviceInformation | undefined;
      const write = request.pipe(
        tap({
          subscribe: () => ([overwritten, this.heldBack] = [this.heldBack, undefined]),
          error: () => {
            if (overwritten) this.heldBack = { ...overwritten, ...this.heldBack };
            this.replaced?.clear();
          },
        }),
      );
      Device.waitingWrites.put(this.id, 'updateSequence', write, {
        keepsOrder: true,
        ended: () => this.showHeldBack(),
      });
    });
  }

  setEnabled(isEnabled: boolean): Promise<void> {
    return sendCommand(Device.sequenceApi.setterEnabled(this.id, bodyValue(isEnabled)));
  }

  setExternalAccess(isOpen: boolean): Promise<void> {
    return sendCommand(Device.sequenceApi.setterExternalAccess(this.id, bodyValue(isOpen)));
  }

  // What is known of it

  override change(effect: DeviceInformation): void {
    this.information.next(withEffect(this.information.value, effect));
  }

  /**
   * While the user's own change of a sequence is on its way, the box may still report older lists: they
   * wait for its answer. An event names the one `property` that is news.
   */
  override receive(information: DeviceInformation | null, property?: string): void {
    const shown = this.information.value;
    if (information && shown && Device.waitingWrites.has(this.id, 'updateSequence')) {
      information = { ...information };
      for (const key of SEQUENCE_CONTENT) {
        if (!property || property === key)
          this.heldBack = { ...this.heldBack, [key]: information[key] };
        information[key] = shown[key] as never;
      }
    }
    super.receive(information);
  }

  private showHeldBack(): void {
    if (Device.waitingWrites.has(this.id, 'updateSequence')) return;
    const news = Object.entries(this.heldBack ?? {}).filter(
      (report) => !this.replaced?.has(JSON.stringify(report)),
    );
    this.heldBack = this.replaced = undefined;
    if (news.length) this.change(Object.fromEntries(news));
  }

  override toJSON() {
    return { id: this.id, information: withoutDefaults(this.information.value) };
  }
}
