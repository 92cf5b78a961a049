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

/** Services of the box. The weather forecast has methods of its own. */
@Injectable({ providedIn: 'root' })
export class ServiceService extends itemClient(WEATHER_FORECAST, { getters: ['serviceType'] }) {}

/** Automatic shading by the weather: fronts of the house, presence and heat protection. */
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
