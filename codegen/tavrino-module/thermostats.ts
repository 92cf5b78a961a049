import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class VirtualThermostatService extends itemClient({
  operations: [
    'activateComfortOptimization',
    'activateTimeProgram',
    'deactivateComfortOptimization',
    'deactivateTimeProgram',
    'setDefaultTemperatureSetpoint',
    'setTemperatureSetpoint',
    'switchToCoolingMode',
    'switchToHeatingMode',
    'switchToOperatingMode',
    'updateTimeProgram',
    'valveProtectionRun',
  ],
  properties: [
    'defaultTemperatureSetpointsCoolingShift',
    'defaultTemperatureSetpointsHeatingShift',
    'derivativeTime',
    'hasValveProtection',
    'heatingEquipmentType',
    'hysteresisTime',
    'hysteresisValue',
    'installationType',
    'integrationTime',
    'proportionalRange',
    'pulseWidthModulationCycleTime',
    'regulationType',
    'storeTemperatureSetpointsShift',
    'temperatureAdjustingDelta',
    'valveProtectionWeeklyScheduled',
  ],
  getters: [
    'defaultTemperatureSetpointsCooling',
    'defaultTemperatureSetpointsHeating',
    'heatingCoolingMode',
    'isComfortOptimizationActive',
    'isComfortOptimizationAvailable',
    'isCoolingInProgress',
    'isHeatingInProgress',
    'isTemperatureSetpointSupported',
    'isTimeProgramActive',
    'isTimeProgramAvailable',
    'lastValveProtectionDate',
    'maxTemperatureSetpoint',
    'minTemperatureSetpoint',
    'operatingMode',
    'temperature',
    'temperatureSetpoint',
    'timeProgram',
    'timeProgramUIDs',
    'valveProtectionAutomatismUID',
  ],
}) {}

@Injectable({ providedIn: 'root' })
export class ProgrammableThermostat_Service extends itemClient({
  reads: ITEM_READS,
  operations: ['activateTimeProgram', 'deactivateTimeProgram', 'updateTimeProgram'],
  getters: ['isTimeProgramActive', 'timeProgram'],
}) {}

@Injectable({ providedIn: 'root' })
export class OptimizableThermostat_Service extends itemClient({
  reads: ITEM_READS,
  operations: ['activateComfortOptimization', 'deactivateComfortOptimization'],
  getters: ['isComfortOptimizationActive'],
}) {}

@Injectable({ providedIn: 'root' })
export class BasicThermostatService extends itemClient({ reads: ITEM_READS }) {}

@Injectable({ providedIn: 'root' })
export class PhysicalThermostatService extends itemClient({ reads: ITEM_READS }) {}

@Injectable({ providedIn: 'root' })
export class ThermostatService extends itemClient({
  reads: ITEM_READS,
  operations: ['updateTimeProgram'],
}) {}

@Injectable({ providedIn: 'root' })
export class TADOThermostatService extends itemClient({
  reads: ITEM_READS,
  operations: ['switchToOperatingMode', 'updateTimeProgram'],
}) {}
