import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS, WHOLE_READS } from './item-requests';

/** One home status and the sequences that it plays. */
@Injectable({ providedIn: 'root' })
export class HomeStatusService extends itemClient({
  reads: ITEM_READS,
  writes: ['setProperty'],
  operations: [
    'addSequenceToPlay',
    'getItemDataByKey',
    'getNextScheduledDates',
    'getScheduledDates',
    'removeItemDataByKey',
    'removeSequenceToPlay',
  ],
  getters: ['isRemovable', 'rules', 'sequencesToPlay', 'state', 'triggers'],
}) {}

/** Which home status is the current one. */
@Injectable({ providedIn: 'root' })
export class HomeStatusManagerService extends itemClient({
  uid: 'fim:automation:HomeStatusManager',
  prefix: 'homeStatusManager',
  reads: ITEM_READS,
  operations: [
    'getAllItems',
    'getCurrentHomeStatusUID',
    'getNextScheduledDates',
    'getScheduledDates',
    'setCurrentHomeStatus',
  ],
  getters: ['currentHomeStatus'],
}) {}

@Injectable({ providedIn: 'root' })
export class HomeStatusFactoryService extends itemClient({
  uid: 'fim:automation:HomeStatusFactory',
  prefix: 'homeStatusFactory',
  reads: WHOLE_READS,
  operations: [
    'create',
    'getConfigurationMetadataForTriggerType',
    'getCreationMetadata',
    'getTriggerTypes',
    'remove',
    'update',
  ],
}) {}
