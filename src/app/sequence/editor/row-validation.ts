import { isKnownName } from '../../../../codegen/known-names';
import { Theme } from '../../../../theme/theme';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { typeOf } from '../../services-api/devices/device-types';
import { ElementKind } from '../../services-api/sequences/sequence.constants';
import { parseList } from '../../utils/parse-list';
import { featureOfElement, isMadeHere } from '../options/is-made-here';
import {
  SequenceAction,
  SequenceInformation,
  StoredElement,
  isAboutDevice,
  unfoldConditions,
} from '../sequence-elements';

export type SequenceLists = Omit<SequenceInformation, 'itemName'>;

/** The known items of the home. Null means that the box has no such item, undefined that this isn't certain. */
export interface KnownItems {
  device(id: string): DeviceInformation | null | undefined;
  homeStatus(id: string): object | null | undefined;
}

/** An element without a matching option in the theme. `parameters` is set if it was removed. */
export interface Anomaly {
  name: string;
  description: string;
  parameters?: string;
}

/**
 * Validates the elements of a sequence. Those whose item is still loading count as valid, since elements removed
 * here are deleted on the box.
 */
export class RowValidation {
  readonly anomalies: Anomaly[] = [];
  readonly kept: SequenceLists;
  /** Whether `kept` has to be saved on the box. */
  readonly needsWriting: boolean;

  constructor(
    { triggers, conditions, actions }: SequenceLists,
    private readonly theme: Theme,
    private readonly items: KnownItems,
  ) {
    const kept = (this.kept = {
      actions: actions
        .filter((one) => this.check('ACTION', one))
        .map((one) => this.withoutLostPlayers(one)),
      triggers: triggers.filter((one) => this.check('TRIGGER', one)),
      conditions: unfoldConditions(conditions).filter((one) => this.check('CONDITION', one)),
    });
    this.needsWriting =
      kept.triggers.length !== triggers.length ||
      kept.conditions.length !== conditions.length ||
      actions.some((action, index) => action !== kept.actions[index]);
  }

  private check(kind: ElementKind, row: StoredElement): boolean {
    const { type, configuration } = row;
    const { uid, value } = configuration;
    if (type === 'HOMESTATUS' && !this.hasHomeStatus(uid)) return false;
    if (type === 'HOMESTATUS_CONDITION' && !this.hasHomeStatus(value)) return false;
    const playsSequence = type === 'SEQUENCE_OPERATION';
    if (!playsSequence && !isAboutDevice(row)) return this.isSound(kind, row);

    const device = this.device(uid);
    if (!device) return device === undefined || playsSequence;
    return this.isSound(kind, row, device) && isStillAble(device, configuration);
  }

  /**
   * The theme only contains the options of this app; other clients store others too. So an element without a matching
   * option is only invalid if the box has no such operation or property.
   */
  private isSound(kind: ElementKind, row: StoredElement, device?: DeviceInformation): boolean {
    if (isMadeHere(kind, row, this.theme, device)) return true;

    const { action, operation, property } = row.configuration;
    const name = kind === 'ACTION' ? action || operation : property;
    const feature = featureOfElement(kind, row);
    const subject = device ? typeOf(device) : (feature ?? row.type);
    const isJudged = device
      ? row.type !== 'SONOS_GROUP' && subject in this.theme.devices
      : feature === 'WEATHER_FORECAST';
    if (!isJudged || !name || isKnownName(name)) {
      const description = `deviceType ${subject} is not manage by theme ${this.theme.name}`;
      this.anomalies.push({ name: `invalid ${kind.toLowerCase()}`, description });
      return true;
    }
    this.refuse(kind, subject, name, !device);
    return false;
  }

  private refuse(kind: ElementKind, subject: string, name: string, isFeature: boolean): void {
    const row = kind.toLowerCase();
    const [what, parameters] = {
      ACTION: ['an operation', `device=${subject}, operation=${name}`],
      TRIGGER: isFeature
        ? ['an property', `feature=${subject}, operation=${name}`]
        : ['a property', `device=${subject}, property=${name}`],
      CONDITION: [
        'a property',
        `${isFeature ? 'feature= ' : 'device='}${subject}, property=${name}`,
      ],
    }[kind];
    const description = `${row} has ${what} ${name} inconsistent with theme ${this.theme.name}`;
    this.anomalies.push({ name: `invalid ${row}`, description, parameters });
  }

  private withoutLostPlayers(action: SequenceAction): SequenceAction {
    const { operation, sonosUIDList } = action.configuration;
    const players = (operation === 'GROUP' && parseList<string>(sonosUIDList)) || [];
    const left = players.filter((id) => this.device(id) !== null);
    if (left.length === players.length) return action;
    return {
      ...action,
      configuration: { ...action.configuration, sonosUIDList: JSON.stringify(left) },
    };
  }

  private device(id: string | undefined) {
    return id ? this.items.device(id) : null;
  }

  private hasHomeStatus(id: string | undefined): boolean {
    return !!id && this.items.homeStatus(id) !== null;
  }
}

/** Whether the device still supports the element: its favourite, or the thermostat's kind of operation. */
function isStillAble(device: DeviceInformation, row: StoredElement['configuration']): boolean {
  const name = row.action ?? row.property;
  switch (name) {
    case 'playFavoriteById':
      return hasFavorite(device, row.arguments);
    case 'operatingMode':
    case 'switchToOperatingMode':
      return device.operatingModeFormat !== 'DONT_USE';
    case 'heatingCoolingMode':
    case 'switchToHeatingMode':
    case 'switchToCoolingMode':
      return device.installationType === 'HEATING_AND_COOLING';
    default:
      return true;
  }
}

/** Also true if the arguments can't be parsed. */
function hasFavorite(player: DeviceInformation, written: string | undefined): boolean {
  const [wanted] = parseList(written) ?? [];
  if (wanted === undefined || !player.favoriteList) return true;
  return player.favoriteList.some(({ id }) => String(id) === String(wanted));
}
