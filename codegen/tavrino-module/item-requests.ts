/*
 * Requests that kinds of items share. A client names the tables that apply to it and adds its own:
 * `itemClient(ITEM, DEVICE, { getters: ['luminosity'] })`.
 */

/** Some managers tell their properties only all together. */
export const WHOLE_READS = ['getItem', 'getOperations', 'getProperties'] as const;

/** The requests that most items answer, whatever they are. */
export const ITEM_READS = [...WHOLE_READS, 'getProperty'] as const;

/** Every item that has a name and keeps data for the app. */
export const ITEM = {
  reads: ITEM_READS,
  writes: ['setProperty'],
  operations: ['getItemDataByKey', 'removeItemDataByKey', 'updateItemData'],
  properties: ['itemDescription', 'itemName'],
  getters: ['itemAdditionalInformation', 'itemData', 'itemTimestamp'],
} as const;

/** What every device answers besides. */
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

/** What the administrators of automations do alike. */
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
