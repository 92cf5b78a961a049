import { itSends } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import {
  ImportETSManagerService,
  ImportMigrationServiceService,
  ImportTavrinoV1ManagerService,
} from './imports';

itSends(
  ImportETSManagerService,
  'fim:import:ETS:manager',
  `
  importManagerImportETS                     PUT /operations/importETS
  importManagerImportEsfFile                 PUT /operations/importEsfFile
  importManagerImportKnxProjFile             PUT /operations/importKnxProjFile
  importManagerImportKnxProjFileSecured      PUT /operations/importKnxProjFileSecured
  importManagerIsKnxProjFileSecured          PUT /operations/isKnxProjFileSecured
  importManagerGetItem                       GET
  importManagerGetOperations                 GET /operations
  importManagerGetProperties                 GET /properties
  importManagerGetProperty                   GET /properties/{PROPERTY}
  importManagerGetterEtsKnxGroupAddressList  GET /properties/etsKnxGroupAddressList
  importManagerGetterImportProgress          GET /properties/importProgress
  importManagerGetterIsImporting             GET /properties/isImporting
  importManagerGetterLogLastImport           GET /properties/logLastImport
  `,
);

itSends(
  ImportTavrinoV1ManagerService,
  'fim:import:tavrinoV1:manager',
  `
  migrationRestoreManagerGetItem               GET
  migrationRestoreManagerGetOperations         GET /operations
  migrationRestoreManagerGetProperties         GET /properties
  migrationRestoreManagerGetProperty           GET /properties/{PROPERTY}
  migrationRestoreManagerGetterImportProgress  GET /properties/importProgress
  migrationRestoreManagerGetterIsImporting     GET /properties/isImporting
  migrationRestoreManagerGetterLogLastImport   GET /properties/logLastImport
  migrationRestoreManagerImportTavrinoV1       PUT /operations/importTavrinoV1
  `,
);

itSends(
  ImportMigrationServiceService,
  '{UID}',
  `
  ${READ_LINES}
  getterImportProgress  GET /properties/importProgress
  getterIsImporting     GET /properties/isImporting
  getterLogLastImport   GET /properties/logLastImport
  `,
);
