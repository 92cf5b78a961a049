import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS, WHOLE_READS } from './item-requests';

/** The item that makes and removes sequences. */
export const SEQUENCE_ADMIN = {
  uid: 'fim:automation:SequenceAdmin',
  prefix: 'sequenceAdmin',
  reads: WHOLE_READS,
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

@Injectable({ providedIn: 'root' })
export class SequenceService extends itemClient({
  reads: ITEM_READS,
  getters: ['enabled', 'isValid', 'status'],
  setters: ['enabled', 'externalAccess'],
}) {}
