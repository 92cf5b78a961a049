import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { AUTOMATION_OPERATIONS, ITEM_READS, WHOLE_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class SystemAutomatismAdminService extends itemClient({
  uid: 'fim:automation:SystemAutomatismAdmin',
  prefix: 'systemAutomatismAdmin',
  reads: WHOLE_READS,
  operations: [...AUTOMATION_OPERATIONS, 'createSystemAutomatism'],
}) {}

@Injectable({ providedIn: 'root' })
export class SystemAutomatismService extends itemClient({
  reads: ITEM_READS,
  operations: ['getItemDataByKey'],
  getters: ['actions', 'automationSubtype', 'automationType', 'conditions'],
}) {}
