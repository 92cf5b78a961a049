/*
 * Answers two separate questions about writing a property: whether users may write it on this kind
 * of item, and whether the new value has a suitable type. Neither answer includes the other, so a
 * caller that needs both has to ask both.
 */
import { Item } from '../box/home';

/**
 * Split at single spaces, so each line but the last must end with one, or two names would run
 * together.
 */
const DEVICE =
  'revoroUsers alarmZones baseTemperatureSetpoint brightness buildingsIDS callProcedure code ' +
  'configurationCard customLabelPulse dateFormat distantAddress distantPort enrollmentCard ' +
  'exposure fanLevelIndicationType fanLevelSelectionType favoriteIndexIdMapping firmwareVersion ' +
  'globalHeatingZones groupPageLayout hardwareConfig hasOperatingLed homeName ' +
  'howToSetTemperatureSetpoint httpPort interactionAtAccess isAutomatismSupported isColor ' +
  'isDimmable isModeOnOff isOnOffGlobal isSceneRecordable isSynchronized isTurboEnabled isWhite ' +
  'isWhiteTemperature isWhiteTemperaturePercentage language lightPresets macAddress ' +
  'manualLocalStillImageUrl manualLocalVideoUrl maximumDisplayedFlowValue micSensitivity ' +
  'networkName numberOfSpeed openStateIndicationType operatingModeFormat operatingModeStatusType ' +
  'phonebookMode presets priorityMode pulseDuration sceneNumber screenSaverDelaySec ' +
  'screenSaverIdleImage screenSaverMode screenSaverName screenSaverStreetName ' +
  'screenSaverStreetNumber shutterType signalVolume sn speakerVolume temperature thermostatType ' +
  'threshold turboDuration turboSpeed uptime url whiteTemperatureMax whiteTemperatureMin';

/** Properties that users may write, by the kind of item. */
const WRITABLE: Record<string, Set<string>> = {
  DEVICE: new Set(DEVICE.split(' ')),
  AUTOMATION: new Set(['enabled', 'externalAccess']),
  USER_SETTINGS: new Set(['language']),
};

/** Whether the new value has the same type as the old one. A value of null accepts any type. */
export function isFitting(item: Item, name: string, value: unknown): boolean {
  // A property that the item lacks is undefined here and accepts any type, just as one that is
  // null.
  const known = item.properties[name];
  return known == null || value === null || kindOf(known) === kindOf(value);
}

/**
 * Tells lists from records, which are both 'object' to typeof.
 */
const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

export function isWritable(item: Item, name: string): boolean {
  // Kinds of items without an entry have no writable properties.
  return !!WRITABLE[item.type]?.has(name);
}
