import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { AUTOMATION_OPERATIONS, ITEM_READS, WHOLE_READS } from './item-requests';

/** The item that creates and deletes sequences. */
export const SEQUENCE_ADMIN = {
  uid: 'fim:automation:SequenceAdmin',
  prefix: 'sequenceAdmin',
  reads: WHOLE_READS,
  operations: [
    ...AUTOMATION_OPERATIONS,
    'createSequence',
    'createVestrobe',
    'duplicate',
    'getDatapoints',
    'getNextScheduledDates',
    'getScheduledDates',
  ],
} as const;

@Injectable({ providedIn: 'root' })
export class SequenceAdminService extends itemClient(SEQUENCE_ADMIN) {}

@Injectable({ providedIn: 'root' })
export class SequenceService extends itemClient({
  reads: ITEM_READS,
  properties: ['enabled'],
  getters: ['isValid', 'status'],
  setters: ['externalAccess'],
}) {}
