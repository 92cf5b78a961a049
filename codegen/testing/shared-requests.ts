import { getters, operations, setters } from './client-requests';

/** Lines for `itSends` that many clients have in common. */
export const ITEM_LINES = `
  getItem        GET
  getOperations  GET /operations
  getProperties  GET /properties
  getProperty    GET /properties/{PROPERTY}
  setProperty    PUT /properties/{PROPERTY}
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
