/*
 * Tables of requests that several kinds of items accept. A client combines them with its own:
 * `itemClient(ITEM, DEVICE, { getters: ['luminosity'] })`.
 */

/** Some managers return their properties only all at once, so they lack `getProperty`. */
export const WHOLE_READS = ['getItem', 'getOperations', 'getProperties'] as const;

/** Read requests that most items accept. */
export const ITEM_READS = [...WHOLE_READS, 'getProperty'] as const;

/** Requests of all items that have a name and store data for the app. */
export const ITEM = {
  reads: ITEM_READS,
  writes: ['setProperty'],
  operations: ['getItemDataByKey', 'removeItemDataByKey', 'updateItemData'],
  properties: ['itemDescription', 'itemName'],
  getters: ['itemAdditionalInformation', 'itemData', 'itemTimestamp'],
} as const;

/** Further requests of all devices. */
export const DEVICE = {
  operations: [
    'clearConfiguration',
    'getDeviceClassNames',
    'reapplyConfiguration',
    'updateConfiguration',
  ],
  properties: ['configuration', 'discoveryState', 'externalAccess', 'readIndicationStatusInterval'],
  getters: [
    'configurationVersion',
    'deviceAdapter',
    'deviceFamily',
    'deviceStatus',
    'deviceType',
    'externalId',
    'externalSourceId',
    'isConfigurationDirty',
    'isReadOnly',
  ],
} as const;

/** Devices that are on or off. */
export const ON_OFF = {
  operations: ['switchOff', 'switchOn'],
  properties: ['customLabelOff', 'customLabelOn', 'isInverted'],
  getters: ['isOn'],
} as const;

/** Operations common to the items that manage automations. */
export const AUTOMATION_OPERATIONS = [
  'create',
  'getActionTypes',
  'getAllItems',
  'getConditionTypes',
  'getConfigurationMetadataForActionType',
  'getConfigurationMetadataForConditionType',
  'getConfigurationMetadataForTriggerType',
  'getCreationMetadata',
  'getTriggerTypes',
  'remove',
  'update',
] as const;
