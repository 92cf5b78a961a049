import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { DEVICE, ITEM } from './item-requests';

@Injectable({ providedIn: 'root' })
export class BinarySensorService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class CO2SensorService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class HumiditySensorService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class LuminositySensorService extends itemClient(ITEM, DEVICE, {
  getters: ['luminosity'],
}) {}

@Injectable({ providedIn: 'root' })
export class RainSensorService extends itemClient(ITEM, DEVICE, { getters: ['isRaining'] }) {}

@Injectable({ providedIn: 'root' })
export class SmokeSensorService extends itemClient(ITEM, DEVICE, {
  getters: [
    'isAlertRaised',
    'isChamberAlertRaised',
    'isDetectorUnmountedAlertRaised',
    'isHeartBeatAlertRaised',
    'isHeatAlertRaised',
    'isInManualTestAlertRaised',
    'isLifeTimeAlertRaised',
    'isLocalInhibitionAlertRaised',
    'isSmokeAlertRaised',
  ],
}) {}

@Injectable({ providedIn: 'root' })
export class TemperatureSensorService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class WeatherStationService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class WindSpeedSensorService extends itemClient(ITEM, DEVICE) {}
