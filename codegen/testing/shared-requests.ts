import { getters, operations, setters } from './client-requests';

/** Lines for `itSends` that many clients share. */
export const READ_LINES = `
  getItem        GET
  getOperations  GET /operations
  getProperties  GET /properties
  getProperty    GET /properties/{PROPERTY}
`;

export const ITEM_LINES = `
  ${READ_LINES}
  setProperty  PUT /properties/{PROPERTY}
`;

export const DEVICE_LINES = `
  ${ITEM_LINES}
  ${operations(`
    clearConfiguration getDeviceClassNames getItemDataByKey reapplyConfiguration removeItemDataByKey
    updateConfiguration updateItemData
  `)}
  ${getters(`
    configuration configurationVersion deviceAdapter deviceFamily deviceStatus deviceType
    discoveryState externalAccess externalId externalSourceId isConfigurationDirty isReadOnly
    itemAdditionalInformation itemData itemDescription itemName itemTimestamp
    readIndicationStatusInterval
  `)}
  ${setters(`
    configuration discoveryState externalAccess itemDescription itemName
    readIndicationStatusInterval
  `)}
`;

export const SEQUENCE_ADMIN_LINES = `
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
`;
