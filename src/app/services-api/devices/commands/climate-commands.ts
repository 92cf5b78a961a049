import { attempt } from '../../items/requests';
import { HEATING_COOLING_MODE, HOT_WATER_MODE, OPERATING_MODE } from '../enums';
import { indexOfOperatingMode } from '../thermostat-information';
import { RoomCommands } from './room-commands';

const DEFAULT_SETPOINTS = {
  HEATING: 'defaultTemperatureSetpointsHeating',
  COOLING: 'defaultTemperatureSetpointsCooling',
} as const;

/** Heating, ventilation, hot water and shading by the weather. */
export abstract class ClimateCommands extends RoomCommands {
  // Thermostats

  switchToHeatingMode(): Promise<void> {
    this.change({ heatingCoolingMode: HEATING_COOLING_MODE.HEATING });
    return this.operate('switchToHeatingMode');
  }

  switchToCoolingMode(): Promise<void> {
    this.change({ heatingCoolingMode: HEATING_COOLING_MODE.COOLING });
    return this.operate('switchToCoolingMode');
  }

  switchToOperatingMode(operatingMode: OPERATING_MODE): Promise<void> {
    this.change({ operatingMode });
    return this.operate('switchToOperatingMode', operatingMode);
  }

  setTemperatureSetpoint(temperatureSetpoint: number): Promise<void> {
    this.change({ temperatureSetpoint });
    return this.operateSoon('setTemperatureSetpoint', temperatureSetpoint);
  }

  setDefaultTemperatureSetpoint(mode: OPERATING_MODE, setpoint: number): Promise<void> {
    return attempt(() => {
      const known = this.information.value ?? {};
      const key = known.heatingCoolingMode && DEFAULT_SETPOINTS[known.heatingCoolingMode];
      if (key) {
        const setpoints = [...known[key]!];
        const place = indexOfOperatingMode(mode);
        if (place >= 0) setpoints[place] = setpoint;
        this.change({ [key]: setpoints });
      }
      return this.operateSoon('setDefaultTemperatureSetpoint', mode, setpoint);
    });
  }

  updateTimeProgram(weekProgram: object): Promise<void> {
    return this.operate('updateTimeProgram', weekProgram);
  }

  activateTimeProgram(): Promise<void> {
    return this.operate('activateTimeProgram');
  }

  deactivateTimeProgram(): Promise<void> {
    return this.operate('deactivateTimeProgram');
  }

  activateComfortOptimization(): Promise<void> {
    return this.operate('activateComfortOptimization');
  }

  deactivateComfortOptimization(): Promise<void> {
    return this.operate('deactivateComfortOptimization');
  }

  // Ventilation and hot water

  setSpeed(speed: number): Promise<void> {
    this.change({ speed });
    return this.operateSoon('setSpeed', speed);
  }

  turboOn(): Promise<void> {
    this.change({ isTurboOn: true });
    return this.operate('turboOn');
  }

  turboOff(): Promise<void> {
    this.change({ isTurboOn: false });
    return this.operate('turboOff');
  }

  setHotWaterMode(hotWaterMode: HOT_WATER_MODE): Promise<void> {
    this.change({ hotWaterMode });
    return this.operate('setHotWaterMode', hotWaterMode);
  }

  // Weather automatisms

  activatePresence(): Promise<void> {
    this.change({ isPresent: true });
    return this.operate('activatePresence');
  }

  activateAbsence(): Promise<void> {
    this.change({ isPresent: false });
    return this.operate('activateAbsence');
  }

  activateAllShadingFronts(): Promise<void> {
    return attempt(() => {
      this.showShading(true);
      return this.operate('activateAllShadingFronts');
    });
  }

  activateShadingFront(front: number): Promise<void> {
    return attempt(() => {
      this.showShading(true, front);
      return this.operate('activateShadingFront', front);
    });
  }

  deactivateAllShadingFronts(): Promise<void> {
    return attempt(() => {
      this.showShading(false);
      return this.operate('deactivateAllShadingFronts');
    });
  }

  deactivateShadingFront(front: number): Promise<void> {
    return attempt(() => {
      this.showShading(false, front);
      return this.operate('deactivateShadingFront', front);
    });
  }

  /** Changes all fronts, or one of them. */
  private showShading(status: boolean, only?: number): void {
    const fronts = this.information.value?.shadingFronts;
    if (!fronts || (only !== undefined && !fronts[only])) {
      throw new Error('The device has no such front');
    }
    this.change({
      shadingFronts: fronts.map((front, index) =>
        index === (only ?? index) ? { ...front, status } : front,
      ),
    });
  }
}
