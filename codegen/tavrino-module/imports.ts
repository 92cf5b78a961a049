import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

const PROGRESS = ['importProgress', 'isImporting', 'logLastImport'] as const;

/** Imports a KNX installation from the installer's project files. */
@Injectable({ providedIn: 'root' })
export class ImportETSManagerService extends itemClient({
  uid: 'fim:import:ETS:manager',
  prefix: 'importManager',
  reads: ITEM_READS,
  operations: [
    'importETS',
    'importEsfFile',
    'importKnxProjFile',
    'importKnxProjFileSecured',
    'isKnxProjFileSecured',
  ],
  getters: ['etsKnxGroupAddressList', ...PROGRESS],
}) {}

/** Imports an installation from the previous generation of the box. */
@Injectable({ providedIn: 'root' })
export class ImportTavrinoV1ManagerService extends itemClient({
  uid: 'fim:import:tavrinoV1:manager',
  prefix: 'migrationRestoreManager',
  reads: ITEM_READS,
  operations: ['importTavrinoV1'],
  getters: PROGRESS,
}) {}

/** Progress of a running import, whatever its source. */
@Injectable({ providedIn: 'root' })
export class ImportMigrationServiceService extends itemClient({
  reads: ITEM_READS,
  getters: PROGRESS,
}) {}
