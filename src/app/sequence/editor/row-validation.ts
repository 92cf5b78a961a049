import { OptionEntry, Options, Theme } from '../../../../theme/theme';
import { appConfiguration } from '../../app-configuration';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { typeOf } from '../../services-api/devices/device-types';
import { ElementKind, LIST_OF } from '../../services-api/sequences/sequence.constants';
import { parseList } from '../../utils/parse-list';
import {
  SequenceAction,
  SequenceCondition,
  SequenceInformation,
  SequenceTrigger,
  isHomeStatusCondition,
  unfoldConditions,
} from '../sequence-elements';

export type SequenceLists = Omit<SequenceInformation, 'itemName'>;

/** What is known of the home. Null: the box has no such item. Undefined: it hasn't answered yet. */
export interface KnownItems {
  device(id: string): DeviceInformation | null | undefined;
  homeStatus(id: string): object | null | undefined;
}

/** A row that doesn't fit the theme. It has `parameters` where the row was dropped. */
export interface Anomaly {
  name: string;
  description: string;
  parameters?: string;
}

const THERMOSTAT_PROPERTIES = ['operatingMode', 'heatingCoolingMode'];

/**
 * One look at whether the rows of a sequence still make sense. A row about an item that is still loading
 * stays: what is dropped here is deleted on the box.
 */
export class RowValidation {
  readonly anomalies: Anomaly[] = [];
  readonly kept: SequenceLists;
  /** Whether the box is to be given `kept`. */
  readonly needsWriting: boolean;

  constructor(
    { triggers, conditions, actions }: SequenceLists,
    private readonly theme: Theme,
    private readonly items: KnownItems,
  ) {
    const kept = (this.kept = {
      actions: actions
        .filter((one) => this.checkAction(one))
        .map((one) => this.withoutLostPlayers(one)),
      triggers: triggers.filter((one) => this.checkTrigger(one)),
      conditions: unfoldConditions(conditions).filter((one) => this.checkCondition(one)),
    });
    this.needsWriting =
      kept.triggers.length !== triggers.length ||
      kept.conditions.length !== conditions.length ||
      actions.some((action, index) => action !== kept.actions[index]);
  }

  private checkAction({ type, configuration }: SequenceAction): boolean {
    const { uid, action } = configuration;
    const kind = type.toUpperCase();
    if (kind === 'HOMESTATUS') return this.hasHomeStatus(uid);
    const playsSequence = kind === 'SEQUENCE_OPERATION';
    if (!playsSequence && kind !== 'DEVICE_OPERATION' && kind !== 'SONOS_GROUP') return true;

    const device = this.device(uid);
    if (!device) return device === undefined || playsSequence;
    if (kind !== 'SONOS_GROUP') {
      const offered = this.optionsOf(device, 'ACTION');
      if (!offered) return true;
      const operation = action || configuration.operation;
      if (!offered.some(({ property }) => property === operation)) {
        return this.refuse(
          'ACTION',
          `an operation ${operation}`,
          `device=${typeOf(device)}, operation=${operation}`,
        );
      }
    }
    return action === 'playFavoriteById'
      ? hasFavorite(device, configuration.arguments)
      : isThermostatAble(device, action);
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

  private checkTrigger({ type, configuration }: SequenceTrigger): boolean {
    if (type === 'WEATHER_FORECAST_CHANGED') return this.checkFeatureTrigger(configuration);
    if (type !== 'DEVICE_CHANGED') return true;

    const { uid, property, edgeOperator } = configuration;
    const device = this.device(uid);
    if (!device) return device === undefined;
    const offered = this.optionsOf(device, 'TRIGGER')?.filter((one) => one.property === property);
    if (!offered) return true;
    if (THERMOSTAT_PROPERTIES.includes(property!))
      return this.checkThermostat('TRIGGER', device, property, offered);
    return offered.filter((one) => !edgeOperator || one.edgeOperator === edgeOperator).length === 1;
  }

  private checkFeatureTrigger({
    uid,
    property,
    edgeOperator,
  }: SequenceTrigger['configuration']): boolean {
    const { key, options } = this.feature(uid, 'triggers');
    const { length } = options.filter(
      (one) => one.property === property && one.edgeOperator === (edgeOperator ?? undefined),
    );
    if (length) return length === 1;
    return this.refuse(
      'TRIGGER',
      `an property ${property}`,
      `feature=${key}, operation=${property}`,
    );
  }

  private checkCondition(condition: SequenceCondition): boolean {
    if (condition.type === 'PRESENCE_SIMULATION_CONDITION') return true;
    const { uid, property, operator, value } = condition.configuration ?? {};
    if (isHomeStatusCondition(condition)) return this.hasHomeStatus(value);

    const fits = (one: OptionEntry['parameters']) =>
      one.property === property && one.operator === operator;
    if (uid?.includes(':service')) {
      const { key, options } = this.feature(uid, 'conditions');
      const option = options.find(fits);
      if (option && (option.modes?.some((mode) => mode.value === value) ?? true)) return true;
      return this.refuse(
        'CONDITION',
        `a property ${property}`,
        `feature= ${key}, property=${property}`,
      );
    }
    const device = this.device(uid);
    if (!device) return device === undefined;
    const offered = this.optionsOf(device, 'CONDITION')?.filter(fits);
    if (!offered) return true;
    return THERMOSTAT_PROPERTIES.includes(property!)
      ? this.checkThermostat('CONDITION', device, property, offered)
      : offered.length > 0;
  }

  private checkThermostat(
    kind: ElementKind,
    device: DeviceInformation,
    property: string | undefined,
    offered: unknown[],
  ): boolean {
    if (offered.length) return isThermostatAble(device, property);
    return this.refuse(
      kind,
      `a property ${property}`,
      `device=${typeOf(device)}, property=${property}`,
    );
  }

  private device(id: string | undefined) {
    return id ? this.items.device(id) : null;
  }

  private hasHomeStatus(id: string | undefined): boolean {
    return !!id && this.items.homeStatus(id) !== null;
  }

  /** Nothing for a type that the theme doesn't know: its rows are left alone. */
  private optionsOf(device: DeviceInformation, kind: ElementKind) {
    const entry = this.theme.devices[typeOf(device)];
    if (entry) return parametersOf(entry[LIST_OF[kind]]);
    this.anomalies.push({
      name: `invalid ${kind.toLowerCase()}`,
      description: `deviceType ${typeOf(device)} is not manage by theme ${this.theme.name}`,
    });
    return undefined;
  }

  private feature(uid: string | undefined, list: keyof Options) {
    const key = Object.entries(appConfiguration.features).find(([, one]) => one.uid === uid)?.[0];
    return { key, options: parametersOf(this.theme.features[key ?? '']?.[list]) };
  }

  private refuse(kind: ElementKind, what: string, parameters: string): false {
    const row = kind.toLowerCase();
    const description = `${row} has ${what} inconsistent with theme ${this.theme.name}`;
    this.anomalies.push({ name: `invalid ${row}`, description, parameters });
    return false;
  }
}

const parametersOf = (options: OptionEntry[] = []) => options.map(({ parameters }) => parameters);

/** Arguments that can't be read name no favourite that could be lost. */
function hasFavorite(player: DeviceInformation, written: string | undefined): boolean {
  const [wanted] = parseList(written) ?? [];

  return (
    wanted === undefined || !!player.favoriteList?.some(({ id }) => String(id) === String(wanted))
  );
}

/** Whether a device is set up for an operation or a property; only those of thermostats depend on that. */
function isThermostatAble(device: DeviceInformation, name: string | undefined): boolean {
  switch (name) {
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
