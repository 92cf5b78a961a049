import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';

@Injectable({ providedIn: 'root' })
export class SequenceAdminService extends itemClient({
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
}) {}
