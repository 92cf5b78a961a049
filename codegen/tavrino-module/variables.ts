import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM, WHOLE_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class VariableAdminService extends itemClient({
  uid: 'fim:automation:VariableAdmin',
  prefix: 'variableAdmin',
  reads: WHOLE_READS,
  operations: ['create', 'getAllItems', 'getCreationMetadata', 'remove'],
}) {}

@Injectable({ providedIn: 'root' })
export class StringVariableService extends itemClient(ITEM, {
  operations: ['reset'],
  properties: ['default', 'value'],
  getters: ['type'],
}) {}
