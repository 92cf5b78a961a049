import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { WHOLE_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class DateTimeManagerService extends itemClient({
  uid: 'fim:system:DateTimeManager',
  prefix: 'dateTimeManager',
  reads: WHOLE_READS,
  operations: ['evaluateDate', 'evaluateEphemeris', 'evaluateTime'],
}) {}
