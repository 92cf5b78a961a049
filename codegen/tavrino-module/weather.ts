import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

const WEATHER_FORECAST = {
  uid: 'fim:weatherforecast:service',
  prefix: 'weatherForecast',
  reads: ITEM_READS,
  getters: [
    'dailyForecast',
    'lastSuccessfulFetchTime',
    'serviceType',
    'tomorrowIsRaining',
    'tomorrowMaxTemperature',
    'tomorrowMinTemperature',
    'tomorrowWeatherType',
  ],
} as const;

@Injectable({ providedIn: 'root' })
export class WeatherForecastServiceService extends itemClient(WEATHER_FORECAST) {}

/** Any service of the box; the weather forecast is the one that it knows by name. */
@Injectable({ providedIn: 'root' })
export class ServiceService extends itemClient(WEATHER_FORECAST, { getters: ['serviceType'] }) {}

/** Shading fronts, presence and heat protection that follow the weather. */
@Injectable({ providedIn: 'root' })
export class WeatherAutomatismService extends itemClient({
  operations: [
    'activateAbsence',
    'activateAllShadingFronts',
    'activateHeatProtectionRecovery',
    'activatePresence',
    'activateShadingFront',
    'deactivateAllShadingFronts',
    'deactivateHeatProtectionRecovery',
    'deactivateShadingFront',
  ],
  properties: ['shadingFronts', 'weatherAutomatismType'],
  getters: [
    'heatProtectionRecoveryActivated',
    'isHeatProtection',
    'isHeatProtectionRecovery',
    'isHeatRecovery',
    'isPresent',
  ],
}) {}
