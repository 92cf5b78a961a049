/*
 * Turns requests to heating, hot water and ventilation devices into property changes, after
 * checking the arguments. A thermostat keeps one list of default setpoints for heating and one for
 * cooling, and the heating or cooling mode decides which list an operation reads or writes. The
 * setpoint in force is a copy of one entry, so operations that touch the defaults or the operating
 * mode also have to keep that copy up to date.
 */
import {
  between,
  Call,
  Check,
  list,
  oneOf,
  operation,
  Operations,
  puts,
  record,
  sets,
} from './operation';
import { switchOperations } from './lights';

/**
 * The order matters: a mode's index here is also the index of its setpoint in the default setpoint
 * lists.
 */
const MODES = ['COMFORT', 'STANDBY', 'ECONOMY', 'PROTECTION'];
export const mode = oneOf(...MODES);
const TADO_MODES = ['AUTO', 'AUTO_DEROGATION', 'PROTECTION'];
const setpoint = between(5, 35);

const DAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'];
const daySetting = (value: unknown) =>
  record(value) &&
  /^([01]\d|2[0-3]):[0-5]\d$/.test(String(value['time'])) &&
  oneOf('Comfort', 'Economy')(value['mode']);
/**
 * Days may be missing and a day's list may be empty, but an unknown day or one bad entry rejects
 * the whole program. The time "07:30" passes, "7:30" and "24:00" don't.
 */
const weekProgram: Check<object> = (value): value is object =>
  record(value) &&
  Object.entries(value).every(
    ([day, settings]) => DAYS.includes(day) && list(settings) && settings.every(daySetting),
  );

export const thermostatOperations: Operations = {
  setTemperatureSetpoint: puts('temperatureSetpoint', setpoint),
  setDefaultTemperatureSetpoint: operation([mode, setpoint], (call, mode, value) => {
    const name = setpointsNow(call);
    const values = call.item.properties[name] as number[];
    // `with` copies the list, so the stored one isn't changed in place. STANDBY with 18 turns [21,
    // 19, 17, 7] into [21, 18, 17, 7].
    call.change({ [name]: values.with(MODES.indexOf(mode), value) });
    // A new default for the mode in force must take effect at once; for other modes it waits until
    // switchToOperatingMode copies it.
    if (call.item.properties['operatingMode'] === mode) call.change({ temperatureSetpoint: value });
  }),
  switchToOperatingMode: operation([mode], (call, operatingMode) => {
    const values = call.item.properties[setpointsNow(call)] as number[];
    call.change({ operatingMode, temperatureSetpoint: values[MODES.indexOf(operatingMode)] });
  }),
  switchToHeatingMode: sets({ heatingCoolingMode: 'HEATING' }),
  switchToCoolingMode: sets({ heatingCoolingMode: 'COOLING' }),
  updateTimeProgram: puts('timeProgram', weekProgram),
  activateTimeProgram: sets({ isTimeProgramActive: true }),
  deactivateTimeProgram: sets({ isTimeProgramActive: false }),
  activateComfortOptimization: sets({ isComfortOptimizationActive: true }),
  deactivateComfortOptimization: sets({ isComfortOptimizationActive: false }),
};

export const tadoOperations: Operations = {
  setTemperatureSetpoint: puts('temperatureSetpoint', setpoint),
  switchToOperatingMode: puts('operatingMode', oneOf(...TADO_MODES)),
};

export const heatingControlOperations: Operations = {
  switchOn: sets({ heatingMode: 'AUTOMATIC' }),
  switchOff: sets({ heatingMode: 'OFF' }),
};

export const hotWaterOperations: Operations = {
  setHotWaterMode: operation([oneOf('O', 'AUTO', 'I')], ({ change }, hotWaterMode) =>
    change({ hotWaterMode, isHeating: hotWaterMode === 'I' }),
  ),
};

export const ventilationOperations: Operations = {
  ...switchOperations,
  turboOn: sets({ isTurboOn: true }),
  turboOff: sets({ isTurboOn: false }),
  setSpeed: operation([between(0, 100)], ({ item, change }, speed) => {
    const most =
      item.properties['ventilationMode'] === 'STEP' ? item.properties['numberOfSpeed'] : 100;
    // A fan with steps is capped at its number of steps: with 3 steps, a speed of 50 becomes 3.
    // Speed 0 also switches the fan off.
    change({ speed: Math.min(speed, Number(most)), isOn: speed > 0 });
  }),
};

function setpointsNow({ item }: Call): string {
  const isCooling = item.properties['heatingCoolingMode'] === 'COOLING';
  return `defaultTemperatureSetpoints${isCooling ? 'Cooling' : 'Heating'}`;
}
