import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';

/** The item that makes and removes sequences. */
export const SEQUENCE_ADMIN = {
  uid: 'fim:automation:SequenceAdmin',
  prefix: 'sequenceAdmin',
  reads: ['getItem', 'getOperations', 'getProperties'],
  operations: [
    'create',
    'createSequence',
    'createVestrobe',
    'duplicate',
    'getActionTypes',
    'getAllItems',
    'getConditionTypes',
    'getConfigurationMetadataForActionType',
    'getConfigurationMetadataForConditionType',
    'getConfigurationMetadataForTriggerType',
    'getCreationMetadata',
    'getDatapoints',
    'getNextScheduledDates',
    'getScheduledDates',
    'getTriggerTypes',
    'remove',
    'update',
  ],
} as const;

@Injectable({ providedIn: 'root' })
export class SequenceAdminService extends itemClient(SEQUENCE_ADMIN) {}
