import { getters, itSends, itSendsAll, operations, setters } from '../testing/client-requests';
import { ServiceService, WeatherAutomatismService, WeatherForecastServiceService } from './weather';

const WEATHER_FORECAST = `
  weatherForecastGetItem                        GET
  weatherForecastGetOperations                  GET /operations
  weatherForecastGetProperties                  GET /properties
  weatherForecastGetProperty                    GET /properties/{PROPERTY}
  weatherForecastGetterDailyForecast            GET /properties/dailyForecast
  weatherForecastGetterLastSuccessfulFetchTime  GET /properties/lastSuccessfulFetchTime
  weatherForecastGetterServiceType              GET /properties/serviceType
  weatherForecastGetterTomorrowIsRaining        GET /properties/tomorrowIsRaining
  weatherForecastGetterTomorrowMaxTemperature   GET /properties/tomorrowMaxTemperature
  weatherForecastGetterTomorrowMinTemperature   GET /properties/tomorrowMinTemperature
  weatherForecastGetterTomorrowWeatherType      GET /properties/tomorrowWeatherType
`;

itSends(
  WeatherAutomatismService,
  '{UID}',
  `
  ${operations(`
    activateAbsence activatePresence activateAllShadingFronts deactivateAllShadingFronts
    activateShadingFront deactivateShadingFront activateHeatProtectionRecovery
    deactivateHeatProtectionRecovery
  `)}
  ${getters(`
    heatProtectionRecoveryActivated isHeatProtection isHeatProtectionRecovery isHeatRecovery
    isPresent shadingFronts weatherAutomatismType
  `)}
  ${setters('shadingFronts weatherAutomatismType')}
  `,
);

itSends(WeatherForecastServiceService, 'fim:weatherforecast:service', WEATHER_FORECAST);

itSendsAll(ServiceService, [
  ['fim:weatherforecast:service', WEATHER_FORECAST],
  [
    '{UID}',
    `
    getterServiceType  GET /properties/serviceType
    `,
  ],
]);
