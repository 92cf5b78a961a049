import { itSends } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import { SystemAutomatismAdminService, SystemAutomatismService } from './system-automatisms';

itSends(
  SystemAutomatismAdminService,
  'fim:automation:SystemAutomatismAdmin',
  `
  systemAutomatismAdminCreate                                    PUT /operations/create
  systemAutomatismAdminCreateSystemAutomatism                    PUT /operations/createSystemAutomatism
  systemAutomatismAdminGetActionTypes                            PUT /operations/getActionTypes
  systemAutomatismAdminGetAllItems                               PUT /operations/getAllItems
  systemAutomatismAdminGetConditionTypes                         PUT /operations/getConditionTypes
  systemAutomatismAdminGetConfigurationMetadataForActionType     PUT /operations/getConfigurationMetadataForActionType
  systemAutomatismAdminGetConfigurationMetadataForConditionType  PUT /operations/getConfigurationMetadataForConditionType
  systemAutomatismAdminGetConfigurationMetadataForTriggerType    PUT /operations/getConfigurationMetadataForTriggerType
  systemAutomatismAdminGetCreationMetadata                       PUT /operations/getCreationMetadata
  systemAutomatismAdminGetTriggerTypes                           PUT /operations/getTriggerTypes
  systemAutomatismAdminRemove                                    PUT /operations/remove
  systemAutomatismAdminUpdate                                    PUT /operations/update
  systemAutomatismAdminGetItem                                   GET
  systemAutomatismAdminGetOperations                             GET /operations
  systemAutomatismAdminGetProperties                             GET /properties
  `,
);

itSends(
  SystemAutomatismService,
  '{UID}',
  `
  ${READ_LINES}
  getterActions            GET /properties/actions
  getterAutomationSubtype  GET /properties/automationSubtype
  getterAutomationType     GET /properties/automationType
  getterConditions         GET /properties/conditions
  getItemDataByKey         PUT /operations/getItemDataByKey
  `,
);
