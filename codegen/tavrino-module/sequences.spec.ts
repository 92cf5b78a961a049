import { itSends } from '../testing/client-requests';
import { SequenceAdminService } from './sequences';

itSends(
  SequenceAdminService,
  'fim:automation:SequenceAdmin',
  `
  sequenceAdminCreate                                    PUT /operations/create
  sequenceAdminCreateSequence                            PUT /operations/createSequence
  sequenceAdminCreateVestrobe                            PUT /operations/createVestrobe
  sequenceAdminDuplicate                                 PUT /operations/duplicate
  sequenceAdminGetActionTypes                            PUT /operations/getActionTypes
  sequenceAdminGetAllItems                               PUT /operations/getAllItems
  sequenceAdminGetConditionTypes                         PUT /operations/getConditionTypes
  sequenceAdminGetConfigurationMetadataForActionType     PUT /operations/getConfigurationMetadataForActionType
  sequenceAdminGetConfigurationMetadataForConditionType  PUT /operations/getConfigurationMetadataForConditionType
  sequenceAdminGetConfigurationMetadataForTriggerType    PUT /operations/getConfigurationMetadataForTriggerType
  sequenceAdminGetCreationMetadata                       PUT /operations/getCreationMetadata
  sequenceAdminGetDatapoints                             PUT /operations/getDatapoints
  sequenceAdminGetItem                                   GET
  sequenceAdminGetNextScheduledDates                     PUT /operations/getNextScheduledDates
  sequenceAdminGetOperations                             GET /operations
  sequenceAdminGetProperties                             GET /properties
  sequenceAdminGetScheduledDates                         PUT /operations/getScheduledDates
  sequenceAdminGetTriggerTypes                           PUT /operations/getTriggerTypes
  sequenceAdminRemove                                    PUT /operations/remove
  sequenceAdminUpdate                                    PUT /operations/update
  `,
);
