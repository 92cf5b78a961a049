/*
 * Turns calls for thermostats, ventilation, hot water and shading into operations of the box, each
 * with the effect that screens show early. Single switches go out at once through `operate`, while
 * values that a user drags or taps repeatedly go through `operateSoon`, which sends the last one.
 * Effects on lists are functions, so that they change one entry of the list they are given and
 * keep the others. The time program takes a third way, through `edit`.
 */
import { attempt } from '../../items/requests';
import { Effect } from '../../items/shared-record';
import { HEATING_COOLING_MODE, HOT_WATER_MODE, OPERATING_MODE } from '../enums';
import { indexOfOperatingMode } from '../thermostat-information';
import { DeviceInformation } from '../device-information';
import { RoomCommands } from './room-commands';

const DEFAULT_SETPOINTS = {
  HEATING: 'defaultTemperatureSetpointsHeating',
  COOLING: 'defaultTemperatureSetpointsCooling',
} as const;

/** Commands for heating, ventilation, hot water and automatic shading. */
export abstract class ClimateCommands extends RoomCommands {
  // Thermostats

  switchToHeatingMode(): Promise<void> {
    // The mode shown here also decides which list of default setpoints
    // `setDefaultTemperatureSetpoint` changes.
    return this.operate('switchToHeatingMode', [], {
      heatingCoolingMode: HEATING_COOLING_MODE.HEATING,
    });
  }

  switchToCoolingMode(): Promise<void> {
    return this.operate('switchToCoolingMode', [], {
      heatingCoolingMode: HEATING_COOLING_MODE.COOLING,
    });
  }

  switchToOperatingMode(operatingMode: OPERATING_MODE): Promise<void> {
    return this.operate('switchToOperatingMode', [operatingMode], { operatingMode });
  }

  setTemperatureSetpoint(temperatureSetpoint: number): Promise<void> {
    // The promise resolves before the box has answered, so callers can't learn from it whether the
    // setpoint was accepted.
    return this.operateSoon('setTemperatureSetpoint', [temperatureSetpoint], {
      temperatureSetpoint,
    });
  }

  setDefaultTemperatureSetpoint(mode: OPERATING_MODE, setpoint: number): Promise<void> {
    return attempt(() => {
      const { heatingCoolingMode } = this.information.value ?? {};
      // Heating and cooling have separate lists of defaults. While the mode is unknown, `key` is
      // undefined: the command is still sent, but nothing is shown early.
      const key = heatingCoolingMode && DEFAULT_SETPOINTS[heatingCoolingMode];
      // The list is ordered by operating mode. If the mode has place 1, a setpoint of 19 turns
      // [21, 18, 16] into [21, 19, 16].
      const place = indexOfOperatingMode(mode);
      return this.operateSoon(
        'setDefaultTemperatureSetpoint',
        [mode, setpoint],
        key
          ? ({ [key]: setpoints }) => ({
              [key]: [...setpoints!].map((known, index) => (index === place ? setpoint : known)),
            })
          : undefined,
      );
    });
  }

  /** Takes the new week, or a function that makes a change in the current one. Each day is saved as one thing. */
  updateTimeProgram(timeProgram: object | ((current: object) => object)): Promise<void> {
    // The whole program is written each time, even if the caller's function changed a single day.
    return this.edit(
      { timeProgram },
      {
        isWhole: Array.isArray,
        // Takes the program from its argument, not from the parameter of the method, which may be
        // a function.
        write: ({ timeProgram }) => this.request('updateTimeProgram', [timeProgram]),
      },
    );
  }

  activateTimeProgram(): Promise<void> {
    return this.operate('activateTimeProgram', [], { isTimeProgramActive: true });
  }

  deactivateTimeProgram(): Promise<void> {
    return this.operate('deactivateTimeProgram', [], { isTimeProgramActive: false });
  }

  activateComfortOptimization(): Promise<void> {
    return this.operate('activateComfortOptimization', [], { isComfortOptimizationActive: true });
  }

  deactivateComfortOptimization(): Promise<void> {
    return this.operate('deactivateComfortOptimization', [], {
      isComfortOptimizationActive: false,
    });
  }

  // Ventilation and hot water

  setSpeed(speed: number): Promise<void> {
    return this.operateSoon('setSpeed', [speed], { speed });
  }

  turboOn(): Promise<void> {
    return this.operate('turboOn', [], { isTurboOn: true });
  }

  turboOff(): Promise<void> {
    return this.operate('turboOff', [], { isTurboOn: false });
  }

  setHotWaterMode(hotWaterMode: HOT_WATER_MODE): Promise<void> {
    return this.operate('setHotWaterMode', [hotWaterMode], { hotWaterMode });
  }

  // Weather automatisms

  activatePresence(): Promise<void> {
    // Presence and absence are two operations on one property, `isPresent`, so each undoes what
    // the other shows.
    return this.operate('activatePresence', [], { isPresent: true });
  }

  activateAbsence(): Promise<void> {
    return this.operate('activateAbsence', [], { isPresent: false });
  }

  activateAllShadingFronts(): Promise<void> {
    // `shadingWith` may throw, so it is called inside `attempt`. As an argument it is evaluated
    // before `operate` runs: if it throws, no command is sent.
    return attempt(() => this.operate('activateAllShadingFronts', [], this.shadingWith(true)));
  }

  activateShadingFront(front: number): Promise<void> {
    return attempt(() =>
      this.operate('activateShadingFront', [front], this.shadingWith(true, front)),
    );
  }

  deactivateAllShadingFronts(): Promise<void> {
    return attempt(() => this.operate('deactivateAllShadingFronts', [], this.shadingWith(false)));
  }

  deactivateShadingFront(front: number): Promise<void> {
    return attempt(() =>
      this.operate('deactivateShadingFront', [front], this.shadingWith(false, front)),
    );
  }

  /** The effect of activating or deactivating all shading fronts, or only one. */
  private shadingWith(status: boolean, only?: number): Effect<DeviceInformation> {
    // The fronts are checked now, but changed only when the effect is applied, on the list passed
    // to it then.
    const fronts = this.information.value?.shadingFronts;
    // Compared with undefined because front 0 is valid. Without `only`, it is enough that the list
    // exists, even if it is empty.
    if (!fronts || (only !== undefined && !fronts[only])) {
      throw new Error('The device has no such front');
    }
    // Without `only`, each index is compared with itself, so all fronts match. With `only` = 1 and
    // three fronts, the second gets the new status and the other two stay the same objects.
    return ({ shadingFronts }) => ({
      shadingFronts: shadingFronts!.map((front, index) =>
        index === (only ?? index) ? { ...front, status } : front,
      ),
    });
  }
}
