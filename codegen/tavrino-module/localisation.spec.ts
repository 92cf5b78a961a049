/*
 * Checks which HTTP request the methods of the localisation clients send. `itSends` receives the
 * class, the uid of its item and a table whose lines pair a method with a verb and the path below
 * that item. A line without a path addresses the item itself. Operations go out as PUT, even one
 * like `getLocalizedKeysForLanguage` whose name sounds like a read.
 */
import { itSends } from '../testing/client-requests';
import {
  FIPOIReaderLocalizationServiceService,
  FIPOIWriterLocalizationServiceService,
  LocalizedMapManagerService,
} from './localisation';

itSends(
  LocalizedMapManagerService,
  'fim:localization:service:localizedmapmanager',
  `
  localizedMapManagerGetItem                       GET
  localizedMapManagerGetOperations                 GET /operations
  localizedMapManagerGetProperties                 GET /properties
  localizedMapManagerExtractLocalizedMapsToExcel   PUT /operations/extractLocalizedMapsToExcel
  localizedMapManagerExtractReferenceMapsToExcel   PUT /operations/extractReferenceMapsToExcel
  localizedMapManagerGetLocalizedKeysForLanguage   PUT /operations/getLocalizedKeysForLanguage
  localizedMapManagerResetLocalizedMapsContent     PUT /operations/resetLocalizedMapsContent
  localizedMapManagerUpdateLocalizedMapsFromExcel  PUT /operations/updateLocalizedMapsFromExcel
  `,
);

itSends(
  FIPOIReaderLocalizationServiceService,
  'fim:localization:service:poi:reader',
  `
  poiReaderGetItem        GET
  poiReaderGetOperations  GET /operations
  poiReaderGetProperties  GET /properties
  poiReaderReadExcelFile  PUT /operations/readExcelFile
  `,
);

// The prefix and the request with a capital first letter form the method name: `poiWriter` and
// `writeExcelFileFromMap` give `poiWriterWriteExcelFileFromMap`. The path keeps the request as it
// is.
itSends(
  FIPOIWriterLocalizationServiceService,
  'fim:localization:service:poi:writer',
  `
  poiWriterGetItem                         GET
  poiWriterGetOperations                   GET /operations
  poiWriterGetProperties                   GET /properties
  poiWriterWriteExcelFileFromLocalizedMap  PUT /operations/writeExcelFileFromLocalizedMap
  poiWriterWriteExcelFileFromMap           PUT /operations/writeExcelFileFromMap
  `,
);
