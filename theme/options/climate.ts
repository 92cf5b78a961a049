/*
 * Lists what sequences can do with and ask of heating, hot water, ventilation and shading:
 * commands, triggers and conditions for each device type. The constants hold the mode lists and
 * settings that don't depend on the theme. `climateOptions` adds the modes that carry the theme's
 * thermostat colour, then puts each type's options together with the helpers from `option`. Most
 * mode lists serve both a command and a question about the same property, so the two offer the
 * same modes.
 */
import { OPERATORS } from '../box-words';
import { ModeEntry, Options, ThemeVariables } from '../theme';
import {
  PERCENT,
  Settings,
  choice,
  commands,
  flag,
  is,
  measure,
  mode,
  offer,
  onOff,
  option,
  range,
  reporting,
  states,
  unless,
  when,
} from './option';

/**
 * Shared by the setpoints and the temperature measurements below, so a change here reaches both.
 */
const ROOM = range('TEMPERATURE', 5, 35, 0.5);
/**
 * For devices whose value is `AUTO`. Global heating calls it `AUTOMATIC` and therefore has an
 * entry of its own in `HEATING_MODES`.
 */
const AUTOMATIC = mode('AUTO', 'SEQUENCES.OPERATIONS.MODE.AUTO', 'tn-icon-interface-automatism');

/**
 * The device's values are `I`, `AUTO` and `O`; the second argument is the key of the text shown
 * for them.
 */
const HOT_WATER_MODES = {
  modes: [
    mode('I', 'SEQUENCES.OPERATIONS.MODE.ON', 'tn-icon-device-power'),
    AUTOMATIC,
    mode('O', 'SEQUENCES.OPERATIONS.MODE.OFF', 'tn-icon-interface-close'),
  ],
};

/**
 * `AUTO_DEROGATION` is shown with the text for manual mode.
 */
const TADO_MODES = {
  modes: [
    AUTOMATIC,
    mode('AUTO_DEROGATION', 'SEQUENCES.OPERATIONS.MODE.MANUAL', 'tn-icon-tado-auto-derogation'),
    mode('PROTECTION', 'PROTECTION', 'tn-icon-tado-protection'),
  ],
};

/**
 * Used for the trigger of `GLOBAL_HEATING_CONTROL`. Its conditions list the same seven values
 * again in `states`, so a new mode has to be added in both places.
 */
const HEATING_MODES = {
  modes: [
    mode('AUTOMATIC', 'AUTOMATIC', 'tn-icon-interface-automatism'),
    mode('SHORT_ABSENCE', 'SHORT_ABSENCE', 'tn-icon-interface-presence-away'),
    mode('LONG_ABSENCE', 'LONG_ABSENCE', 'tn-icon-interface-presence-away'),
    mode('HOLIDAY_ECO', 'HOLIDAY_ECO', 'tn-icon-thermostat-mode-night'),
    mode('HOLIDAY_PROTECTION', 'HOLIDAY_PROTECTION', 'tn-icon-tado-protection'),
    mode('PROTECTION', 'PROTECTION', 'tn-icon-tado-protection'),
    mode('OFF', 'OFF', 'tn-icon-interface-close'),
  ],
};

const HOME_OR_AWAY = {
  modes: [
    mode('HOME', 'SEQUENCES.OPERATIONS.CONDITION.TADO.HOME', 'tn-icon-tado-home'),
    mode('AWAY', 'SEQUENCES.OPERATIONS.CONDITION.TADO.AWAY', 'tn-icon-tado-away'),
  ],
};

/**
 * Serves the trigger; the matching conditions are written out with `states` in `thermostat`.
 */
const SEASONS = {
  modes: [
    mode('HEATING', 'SEQUENCES.OPERATIONS.MODE.HEATING', 'tn-icon-thermostat-mode-heating'),
    mode('COOLING', 'SEQUENCES.OPERATIONS.MODE.COOLING', 'tn-icon-thermostat-mode-cooling'),
  ],
};

/**
 * The values are strings counted from zero, so the third front is `'2'` with `{ index: 2 }`. The
 * four share one text key, and `index` is what differs between their texts.
 */
const FRONTS = {
  modes: [0, 1, 2, 3].map((index) =>
    mode(`${index}`, 'SEQUENCES.OPERATIONS.MODE.FRONT', 'tn-icon-choice-sun', { index }),
  ),
};

/**
 * Goes with the commands, the trigger and the conditions for heating and cooling, so that these
 * depend on the same installation type.
 */
const ALSO_COOLS = when('installationType', 'HEATING_AND_COOLING');
const HAS_PROGRAM = when('isTimeProgramAvailable');

/** Heating, hot water, ventilation and shading by the weather. */
export function climateOptions({ colors }: ThemeVariables): Record<string, Options> {
  // Merged into the four modes below. It is made inside the function because its colour comes from
  // the theme variables.
  const dial: Partial<ModeEntry> = { type: 'THERMOSTAT', color: colors.thermostat };
  const modes = [
    mode('COMFORT', 'COMFORT', 'tn-icon-thermostat-mode-comfort', dial),
    mode('STANDBY', 'STANDBY', 'tn-icon-interface-presence-standby', dial),
    mode('ECONOMY', 'ECONOMY', 'tn-icon-thermostat-mode-night', dial),
    mode('PROTECTION', 'PROTECTION', 'tn-icon-tado-protection', dial),
  ];

  // `operatingModes` goes to both the command and the condition, so a restriction spread into it
  // applies to both. `THERMOSTAT` adds one on `operatingModeFormat` this way, while
  // `VIRTUAL_THERMOSTAT` passes the bare modes. The bare `{ triggers: [...] }` adds a trigger
  // without a condition.
  const thermostat = (operatingModes: Settings) =>
    offer(
      option('switchToOperatingMode', 'CHANGE_MODE', operatingModes),
      option('setTemperatureSetpoint', 'SET_TEMPERATURE', {
        ...ROOM,
        ...unless('isTemperatureSetpointSupported', false),
      }),
      commands({ switchToHeatingMode: 'HEATING', switchToCoolingMode: 'COOLING' }, ALSO_COOLS),
      commands(
        { activateTimeProgram: 'PROGRAM_ON', deactivateTimeProgram: 'PROGRAM_OFF' },
        HAS_PROGRAM,
      ),
      choice('operatingMode', 'CHANGE_MODE', operatingModes),
      { triggers: [option('heatingCoolingMode', 'SWITCHES_TO', { ...SEASONS, ...ALSO_COOLS })] },
      states('heatingCoolingMode', { HEATING: 'HEATING', COOLING: 'COOLING' }, ALSO_COOLS),
      flag('isHeatingInProgress', 'IS_HEATING', 'NOT_HEATING', reporting('isHeatingInProgress')),
      flag('isTimeProgramActive', 'IS_TIME_PROGRAM_ON', 'IS_TIME_PROGRAM_OFF', HAS_PROGRAM),
      measure('temperature', ROOM),
    );

  // Spreads `sliderMax: 25` after `ROOM` for `TADO_THERMOSTAT`, so it wins over a `sliderMax` from
  // there and leaves the shared object as it is. Global heating has no property for being on: the
  // condition `IS_ON` compares `heatingMode` with `OFF` by `NOT_EQUAL`, so `HOLIDAY_ECO`, for
  // example, counts as on. The group offers commands but no conditions.
  return {
    THERMOSTAT: thermostat({ modes, ...unless('operatingModeFormat', 'DONT_USE') }),
    VIRTUAL_THERMOSTAT: thermostat({ modes }), // it has no such format, and always takes a mode
    TADO_THERMOSTAT: offer(
      option('switchToOperatingMode', 'CHANGE_MODE', TADO_MODES),
      option('setTemperatureSetpoint', 'SET_TEMPERATURE', { ...ROOM, sliderMax: 25 }),
      choice('operatingMode', 'CHANGE_MODE', TADO_MODES),
      choice('homeAwayStatus', 'HOME_AWAY_STATUS_IS', HOME_OR_AWAY),
      measure('temperature', ROOM),
      measure('humidity', PERCENT),
    ),
    GROUP_THERMOSTATS: offer(
      option('switchToOperatingMode', 'CHANGE_MODE', { modes }),
      commands({
        activateThermostatProgram: 'PROGRAM_ON',
        deactivateThermostatProgram: 'PROGRAM_OFF',
      }),
    ),
    GLOBAL_HEATING_CONTROL: offer(
      commands({ switchOn: 'TURN_ON', switchOff: 'TURN_OFF' }),
      { triggers: [option('heatingMode', 'SWITCHES_TO', HEATING_MODES)] },
      {
        conditions: [
          option('heatingMode', 'IS_ON', { operator: OPERATORS.NOT_EQUAL, value: 'OFF' }),
        ],
      },
      states('heatingMode', {
        OFF: 'IS_OFF',
        AUTOMATIC: 'IS_AUTOMATIC',
        SHORT_ABSENCE: 'IS_ABSENCE',
        LONG_ABSENCE: 'IS_LONG_ABSENCE',
        HOLIDAY_ECO: 'IS_ECO',
        HOLIDAY_PROTECTION: 'IS_PROTECTION',
        PROTECTION: 'PROTECTION',
      }),
    ),
    HOT_WATER: offer(
      option('setHotWaterMode', 'CHANGE_MODE', HOT_WATER_MODES),
      choice('hotWaterMode', 'CHANGE_MODE', HOT_WATER_MODES),
      flag('isHeating', 'IS_HEATING', 'NOT_HEATING'),
    ),
    VENTILATION: offer(
      onOff(),
      option('setSpeed', 'SET_SPEED', PERCENT),
      commands({ turboOn: 'TURBO_ON', turboOff: 'TURBO_OFF' }, when('isTurboEnabled')),
      measure('speed', PERCENT),
    ),
    WEATHER_AUTOMATISM: offer(
      commands({
        activatePresence: 'PRESENCE',
        activateAbsence: 'ABSENCE',
        activateAllShadingFronts: 'SHADE_ALL',
        deactivateAllShadingFronts: 'UNSHADE_ALL',
      }),
      option('activateShadingFront', 'SHADE', FRONTS),
      option('deactivateShadingFront', 'UNSHADE', FRONTS),
      flag('isPresent', 'IS_DETECTING_PRESENCE', 'IS_DETECTING_ABSENCE'),
      is('isHeatProtection', 'HEATING_PROTECTION'),
      is('isHeatRecovery', 'HEATING_RECOVERY'),
    ),
  };
}
