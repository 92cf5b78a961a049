/*
 * Checks which rows of a sequence RowValidation keeps, which it drops and what it reports, using a
 * real theme and a small made-up home. The home answers at once from a table, so no services or
 * timers are involved. Rows pass through one helper that fills in the lists a test leaves out.
 * Most expectations concern the pair of kept rows and needsWriting, since that flag decides
 * whether the box's copy is overwritten.
 */
import { themeDocument } from '../../../../theme/theme-document';
import { themes } from '../../../../theme/themes';
import { DeviceInformation } from '../../services-api/devices/device-information';
import { SequenceCondition, withCondition } from '../sequence-elements';
import { RowValidation, SequenceLists } from './row-validation';

const FORECAST = 'fim:weatherforecast:service';
/**
 * A real theme, so the rows below depend on the options it contains. Expected messages take the
 * name from here instead of repeating it.
 */
const theme = themeDocument(themes['monochromatic']);
/** Items that aren't listed are still loading. */
const HOME: Record<string, DeviceInformation | null> = {
  lamp: { deviceType: 'LIGHT' },
  player: { deviceType: 'AUDIO', favoriteList: [{ id: '7', label: 'Jazz' }] },
  radiator: {
    deviceType: 'THERMOSTAT',
    operatingModeFormat: 'DONT_USE',
    installationType: 'HEATING',
  },
  heatPump: { deviceType: 'THERMOSTAT', installationType: 'HEATING_AND_COOLING' },
  novelty: { deviceType: 'NOVELTY' },
  scene: { automationType: 'VESTROBE' },
  night: {},
  gone: null,
};

/**
 * One table serves as devices and as home statuses. This is why night can be an empty object: for
 * a status, just the difference between null and anything else counts.
 */
const validate = (lists: Partial<SequenceLists>) =>
  new RowValidation({ triggers: [], conditions: [], actions: [], ...lists }, theme, {
    device: (id) => HOME[id],
    homeStatus: (id) => HOME[id],
  });

/**
 * The parts shared by the conditions. Spreading other fields after it replaces the property or
 * value but keeps the operator.
 */
const on = { property: 'isOn', operator: '==', value: 'true' };
const condition = (id: string, uid: string): SequenceCondition => ({
  id,
  type: 'DEVICE_CONDITION',
  configuration: { uid, ...on },
});
/**
 * Wraps conditions the way some clients store them. The wrapper has no configuration of its own,
 * hence the cast.
 */
const nested = (...conditions: SequenceCondition[]) => [
  { type: 'LOGICAL_CONDITION', configurationConditions: { conditions } } as SequenceCondition,
];

describe('the rows of a sequence', () => {
  const weather = { uid: FORECAST, property: 'tomorrowWeatherType' };
  const favorite = { uid: 'player', action: 'playFavoriteById' };

  // Each row gives the list, type, configuration and whether it stays. A loading item keeps its
  // row whatever the operation, and a deleted one loses it, except for SEQUENCE_OPERATION. The
  // novelty keeps its unknown operation because the theme has no such device type to judge it by.
  // The radiator and heat pump differ in installationType and operatingModeFormat, which decide
  // about their modes. For favourites, 7 is in the player's list and 8 isn't, while arguments that
  // can't be parsed count as valid.
  it.each<[keyof SequenceLists, string, object, boolean]>([
    ['actions', 'DEVICE_OPERATION', { uid: 'lamp', action: 'switchOn' }, true],
    ['actions', 'DEVICE_OPERATION', { uid: 'lamp', action: 'fly' }, false],
    ['actions', 'DEVICE_OPERATION', { uid: 'loading', action: 'open' }, true],
    ['actions', 'DEVICE_OPERATION', { uid: 'gone', action: 'open' }, false],
    ['actions', 'DEVICE_OPERATION', { uid: 'novelty', action: 'fly' }, true],
    ['actions', 'DEVICE_OPERATION', { ...favorite, arguments: '["7"]' }, true],
    ['actions', 'DEVICE_OPERATION', { ...favorite, arguments: '["8"]' }, false],
    ['actions', 'DEVICE_OPERATION', { ...favorite, arguments: '[oops' }, true],
    ['actions', 'DEVICE_OPERATION', { uid: 'radiator', action: 'switchToOperatingMode' }, false],
    ['actions', 'DEVICE_OPERATION', { uid: 'radiator', action: 'switchToCoolingMode' }, false],
    ['actions', 'DEVICE_OPERATION', { uid: 'heatPump', action: 'switchToCoolingMode' }, true],
    ['actions', 'SEQUENCE_OPERATION', { uid: 'scene', operation: 'PLAY' }, true],
    ['actions', 'SEQUENCE_OPERATION', { uid: 'gone', operation: 'PLAY' }, true],
    ['actions', 'HOMESTATUS', { uid: 'loading' }, true],
    ['actions', 'HOMESTATUS', { uid: 'gone' }, false],
    ['triggers', 'DEVICE_CHANGED', { uid: 'lamp', property: 'isOn', edgeOperator: 'RISING' }, true],
    ['triggers', 'DEVICE_CHANGED', { uid: 'lamp', property: 'isFlying' }, false],
    ['triggers', 'DEVICE_CHANGED', { uid: 'loading', property: 'isOn' }, true],
    ['triggers', 'DEVICE_CHANGED', { uid: 'radiator', property: 'operatingMode' }, false],
    ['triggers', 'DEVICE_CHANGED', { uid: 'heatPump', property: 'operatingMode' }, true],
    ['triggers', 'WEATHER_FORECAST_CHANGED', weather, true],
    ['triggers', 'WEATHER_FORECAST_CHANGED', { ...weather, property: 'frogs' }, false],
    ['conditions', 'DEVICE_CONDITION', { ...on, uid: 'lamp' }, true],
    ['conditions', 'DEVICE_CONDITION', { ...on, uid: 'lamp', property: 'isFlying' }, false],
    ['conditions', 'DEVICE_CONDITION', { ...on, uid: 'loading', operator: '>' }, true],
    ['conditions', 'HOMESTATUS_CONDITION', { value: 'night' }, true],
    ['conditions', 'HOMESTATUS_CONDITION', { value: 'gone' }, false],
    ['conditions', 'WEATHER_FORECAST_CONDITION', { ...on, ...weather, value: 'RAIN' }, true],
    ['conditions', 'WEATHER_FORECAST_CONDITION', { ...on, ...weather, property: 'frogs' }, false],
    ['conditions', 'PRESENCE_SIMULATION_CONDITION', on, true],
    ['conditions', 'DEVICE_CONDITION', { ...on, ...weather, value: 'RAIN' }, true],
  ])('%s: %s %j stays: %s', (list, type, configuration, stays) => {
    const { kept, needsWriting } = validate({ [list]: [{ type, configuration }] });
    // A dropped row has to be deleted on the box too, so no row left goes with needsWriting, and
    // one row left goes without it.
    expect([kept[list].length, needsWriting]).toEqual(stays ? [1, false] : [0, true]);
  });

  // These rows have no matching option in the theme, yet stay: their operation or property is a
  // known name, or there is nothing to judge them by. The last entry is the subject expected in
  // the report: the type of the device or scene, the feature, or else the row's own type.
  // MEASURE_CONDITION stays although its uid is gone, as it doesn't count as being about a device.
  it.each<[keyof SequenceLists, string, object, string]>([
    ['actions', 'DEVICE_OPERATION', { uid: 'lamp', action: 'setRgb' }, 'LIGHT'],
    ['actions', 'SEQUENCE_OPERATION', { uid: 'scene', operation: 'STOP' }, 'VESTROBE'],
    ['actions', 'IF', {}, 'IF'],
    ['triggers', 'DEVICE_CHANGED', { uid: 'lamp', property: 'isOn' }, 'LIGHT'],
    ['triggers', 'CYCLIC', { every: '60' }, 'CYCLIC'],
    [
      'triggers',
      'WEATHER_FORECAST_CHANGED',
      { ...weather, edgeOperator: 'RISING' },
      'WEATHER_FORECAST',
    ],
    ['conditions', 'DEVICE_CONDITION', { ...on, uid: 'lamp', operator: '!=' }, 'LIGHT'],
    ['conditions', 'DEVICE_CONDITION', { ...on, uid: 'lamp', property: 'is.on' }, 'LIGHT'],
    [
      'conditions',
      'WEATHER_FORECAST_CONDITION',
      { ...on, ...weather, value: '"SUN"' },
      'WEATHER_FORECAST',
    ],
    ['conditions', 'MEASURE_CONDITION', { uid: 'gone' }, 'MEASURE_CONDITION'],
    [
      'conditions',
      'HOMESTATUS_CONDITION',
      { operator: '!=', value: 'night' },
      'HOMESTATUS_CONDITION',
    ],
  ])('leaves what other clients store: %s, %s %j', (list, type, configuration, subject) => {
    const { needsWriting, anomalies } = validate({ [list]: [{ type, configuration }] });
    expect(needsWriting).toBe(false);
    // Cutting the last letter turns the list's name into the kind, such as actions into action.
    // The missing parameters mark a report about a row that was kept.
    expect(anomalies).toEqual([
      {
        name: `invalid ${list.slice(0, -1)}`,
        description: `deviceType ${subject} is not manage by theme ${theme.name}`,
      },
    ]);
  });

  it('takes only lost players out of a group, and leaves the stored action as it was', () => {
    // Frozen, so that a change in place would throw instead of going unnoticed.
    const configuration = Object.freeze({
      uid: 'player',
      operation: 'GROUP',
      sonosUIDList: '["player","gone","loading"]',
    });
    const { kept, needsWriting } = validate({ actions: [{ type: 'SONOS_GROUP', configuration }] });
    expect(kept.actions[0].configuration.sonosUIDList).toBe('["player","loading"]');
    // There is one action before and after, so counting wouldn't reveal the change. It shows
    // because the action is replaced by a new object when a player is lost.
    expect(needsWriting).toBe(true);
  });

  it('unfolds nested conditions, also to replace one of them', () => {
    const [first, second] = [condition('1', 'lamp'), condition('2', 'loading')];
    // Two conditions are kept where one wrapper was stored, and this difference in number asks for
    // writing.
    expect(validate({ conditions: nested(first, second) })).toMatchObject({
      kept: { conditions: [first, second] },
      needsWriting: true,
    });
    // A wrapper around a single condition gives one for one, so it isn't rewritten just for its
    // form.
    expect(validate({ conditions: nested(first) }).needsWriting).toBe(false);
    const either = nested(first, second).map((one) => ({
      ...one,
      configurationConditions: { ...one.configurationConditions, operator: 'OR' },
    }));
    // Taking the two alternatives apart would give two rows for one stored and set the flag, so
    // false shows that they stay together.
    expect(validate({ conditions: either }).needsWriting).toBe(false);

    const changed = condition('1', 'player');
    // The condition with the same id is replaced in its place, and the result is the flat list
    // without the wrapper.
    expect(withCondition(nested(first, second), changed)).toEqual([changed, second]);
  });

  it('names what the theme does not know', () => {
    // The same unknown operation on two devices: the theme has options for LIGHT, so the lamp's
    // row is refused, but none for NOVELTY, so that row is merely reported.
    const actions = ['lamp', 'novelty'].map((uid) => ({
      type: 'DEVICE_OPERATION',
      configuration: { uid, action: 'fly' },
    }));
    // Reports come in the order of the rows. Only the first has parameters, because only that row
    // was removed.
    expect(validate({ actions }).anomalies).toEqual([
      {
        name: 'invalid action',
        description: `action has an operation fly inconsistent with theme ${theme.name}`,
        parameters: 'device=LIGHT, operation=fly',
      },
      {
        name: 'invalid action',
        description: `deviceType NOVELTY is not manage by theme ${theme.name}`,
      },
    ]);
  });
});
