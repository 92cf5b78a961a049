import { itSends } from '../testing/client-requests';
import { TavrinoServiceService } from './system';

itSends(
  TavrinoServiceService,
  'fim:system:TavrinoService',
  `
  tavrinoServiceGetItem                             GET
  tavrinoServiceGetOperations                       GET /operations
  tavrinoServiceGetProperties                       GET /properties
  tavrinoServiceGetProperty                         GET /properties/{PROPERTY}
  tavrinoServiceReset                               PUT /operations/reset
  tavrinoServiceGetterDeviceConfiguration           GET /properties/deviceConfiguration
  tavrinoServiceGetterHomeItemConfiguration         GET /properties/homeItemConfiguration
  tavrinoServiceGetterHomeStatusConfiguration       GET /properties/homeStatusConfiguration
  tavrinoServiceGetterImportTimestamp               GET /properties/importTimestamp
  tavrinoServiceGetterInstallationId                GET /properties/installationId
  tavrinoServiceGetterInstallationType              GET /properties/installationType
  tavrinoServiceGetterIsReady                       GET /properties/isReady
  tavrinoServiceGetterLastResetTimestamp            GET /properties/lastResetTimestamp
  tavrinoServiceGetterMeasureConfiguration          GET /properties/measureConfiguration
  tavrinoServiceGetterMissingUIDs                   GET /properties/missingUIDs
  tavrinoServiceGetterNotificationConfiguration     GET /properties/notificationConfiguration
  tavrinoServiceGetterSequenceConfiguration         GET /properties/sequenceConfiguration
  tavrinoServiceGetterStatus                        GET /properties/status
  tavrinoServiceGetterTariffScheduledConfiguration  GET /properties/tariffScheduledConfiguration
  tavrinoServiceGetterVariableConfiguration         GET /properties/variableConfiguration
  `,
);
