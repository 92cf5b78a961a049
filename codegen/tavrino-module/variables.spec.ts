import { getters, itSends, operations, setters } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import { StringVariableService, VariableAdminService } from './variables';

itSends(
  VariableAdminService,
  'fim:automation:VariableAdmin',
  `
  variableAdminCreate               PUT /operations/create
  variableAdminGetAllItems          PUT /operations/getAllItems
  variableAdminGetCreationMetadata  PUT /operations/getCreationMetadata
  variableAdminRemove               PUT /operations/remove
  variableAdminGetItem              GET
  variableAdminGetOperations        GET /operations
  variableAdminGetProperties        GET /properties
  `,
);

itSends(
  StringVariableService,
  '{UID}',
  `
  ${READ_LINES}
  setProperty  PUT /properties/{PROPERTY}
  ${operations('getItemDataByKey removeItemDataByKey reset updateItemData')}
  ${getters(`
    default itemAdditionalInformation itemData itemDescription itemName itemTimestamp type value
  `)}
  ${setters('default itemDescription itemName value')}
  `,
);
