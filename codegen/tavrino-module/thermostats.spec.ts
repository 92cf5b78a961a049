import { getters, itSends, operations, setters } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import {
  BasicThermostatService,
  OptimizableThermostat_Service,
  PhysicalThermostatService,
  ProgrammableThermostat_Service,
  TADOThermostatService,
  ThermostatService,
  VirtualThermostatService,
} from './thermostats';

itSends(
  VirtualThermostatService,
  '{UID}',
  `
  ${operations(`
    activateComfortOptimization activateTimeProgram deactivateComfortOptimization
    deactivateTimeProgram setDefaultTemperatureSetpoint setTemperatureSetpoint switchToCoolingMode
    switchToHeatingMode switchToOperatingMode updateTimeProgram valveProtectionRun
  `)}
  ${getters(`
    defaultTemperatureSetpointsCooling defaultTemperatureSetpointsCoolingShift
    defaultTemperatureSetpointsHeating defaultTemperatureSetpointsHeatingShift derivativeTime
    hasValveProtection heatingCoolingMode heatingEquipmentType hysteresisTime hysteresisValue
    installationType integrationTime isComfortOptimizationActive isComfortOptimizationAvailable
    isCoolingInProgress isHeatingInProgress isTemperatureSetpointSupported isTimeProgramActive
    isTimeProgramAvailable lastValveProtectionDate maxTemperatureSetpoint minTemperatureSetpoint
    operatingMode proportionalRange pulseWidthModulationCycleTime regulationType
    storeTemperatureSetpointsShift temperature temperatureAdjustingDelta temperatureSetpoint
    timeProgram timeProgramUIDs valveProtectionAutomatismUID valveProtectionWeeklyScheduled
  `)}
  ${setters(`
    defaultTemperatureSetpointsCoolingShift defaultTemperatureSetpointsHeatingShift derivativeTime
    hasValveProtection heatingEquipmentType hysteresisTime hysteresisValue installationType
    integrationTime proportionalRange pulseWidthModulationCycleTime regulationType
    storeTemperatureSetpointsShift temperatureAdjustingDelta valveProtectionWeeklyScheduled
  `)}
  `,
);

itSends(
  ProgrammableThermostat_Service,
  '{UID}',
  `
  ${READ_LINES}
  activateTimeProgram        PUT /operations/activateTimeProgram
  deactivateTimeProgram      PUT /operations/deactivateTimeProgram
  getterIsTimeProgramActive  GET /properties/isTimeProgramActive
  getterTimeProgram          GET /properties/timeProgram
  updateTimeProgram          PUT /operations/updateTimeProgram
  `,
);

itSends(
  OptimizableThermostat_Service,
  '{UID}',
  `
  ${READ_LINES}
  activateComfortOptimization        PUT /operations/activateComfortOptimization
  deactivateComfortOptimization      PUT /operations/deactivateComfortOptimization
  getterIsComfortOptimizationActive  GET /properties/isComfortOptimizationActive
  `,
);

itSends(BasicThermostatService, '{UID}', READ_LINES);

itSends(PhysicalThermostatService, '{UID}', READ_LINES);

itSends(
  ThermostatService,
  '{UID}',
  `
  ${READ_LINES}
  updateTimeProgram  PUT /operations/updateTimeProgram
  `,
);

itSends(
  TADOThermostatService,
  '{UID}',
  `
  ${READ_LINES}
  switchToOperatingMode  PUT /operations/switchToOperatingMode
  updateTimeProgram      PUT /operations/updateTimeProgram
  `,
);
