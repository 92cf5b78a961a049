import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

/** State of the box itself. */
@Injectable({ providedIn: 'root' })
export class TavrinoServiceService extends itemClient({
  uid: 'fim:system:TavrinoService',
  prefix: 'tavrinoService',
  reads: ITEM_READS,
  operations: ['reset'],
  getters: [
    'deviceConfiguration',
    'homeItemConfiguration',
    'homeStatusConfiguration',
    'importTimestamp',
    'installationId',
    'installationType',
    'isReady',
    'lastResetTimestamp',
    'measureConfiguration',
    'missingUIDs',
    'notificationConfiguration',
    'sequenceConfiguration',
    'status',
    'tariffScheduledConfiguration',
    'variableConfiguration',
  ],
}) {}
