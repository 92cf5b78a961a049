/*
 * Declares clients for three fixed localisation items, each bound by its `uid` and set apart by
 * its `prefix`. They share `WHOLE_READS`, so a caller gets the properties together and can't ask
 * for a single one.
 */
import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { WHOLE_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class LocalizedMapManagerService extends itemClient({
  uid: 'fim:localization:service:localizedmapmanager',
  prefix: 'localizedMapManager',
  reads: WHOLE_READS,
  operations: [
    'extractLocalizedMapsToExcel',
    'extractReferenceMapsToExcel',
    'getLocalizedKeysForLanguage',
    'resetLocalizedMapsContent',
    'updateLocalizedMapsFromExcel',
  ],
}) {}

@Injectable({ providedIn: 'root' })
export class FIPOIReaderLocalizationServiceService extends itemClient({
  uid: 'fim:localization:service:poi:reader',
  prefix: 'poiReader',
  reads: WHOLE_READS,
  operations: ['readExcelFile'],
}) {}

/**
 * An operation's string supplies both the end of the method name and the end of the path, so
 * renaming it changes both.
 */
@Injectable({ providedIn: 'root' })
export class FIPOIWriterLocalizationServiceService extends itemClient({
  uid: 'fim:localization:service:poi:writer',
  prefix: 'poiWriter',
  reads: WHOLE_READS,
  operations: ['writeExcelFileFromLocalizedMap', 'writeExcelFileFromMap'],
}) {}
