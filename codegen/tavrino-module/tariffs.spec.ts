import { itSends } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import { ItemService, TariffScheduledAdminService, TariffScheduledService } from './tariffs';

itSends(
  TariffScheduledAdminService,
  'fim:automation:TariffScheduledAdmin',
  `
  tariffScheduledAdminCreate                                  PUT /operations/create
  tariffScheduledAdminGetAllItems                             PUT /operations/getAllItems
  tariffScheduledAdminGetConfigurationMetadataForTriggerType  PUT /operations/getConfigurationMetadataForTriggerType
  tariffScheduledAdminGetCreationMetadata                     PUT /operations/getCreationMetadata
  tariffScheduledAdminGetItem                                 GET
  tariffScheduledAdminGetOperations                           GET /operations
  tariffScheduledAdminGetProperties                           GET /properties
  tariffScheduledAdminGetTriggerTypes                         PUT /operations/getTriggerTypes
  tariffScheduledAdminRemove                                  PUT /operations/remove
  tariffScheduledAdminSet                                     PUT /operations/set
  `,
);

itSends(TariffScheduledService, '{UID}', READ_LINES);

itSends(
  ItemService,
  '{UID}',
  `
  getterTariffUid  GET /properties/tariffUid
  setterTariffUid  PUT /properties/tariffUid
  `,
);
