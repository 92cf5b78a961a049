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

@Injectable({ providedIn: 'root' })
export class BooleanVariableService extends itemClient(ITEM) {}

@Injectable({ providedIn: 'root' })
export class DateTimeVariableService extends itemClient(ITEM) {}

@Injectable({ providedIn: 'root' })
export class DoubleVariableService extends itemClient(ITEM) {}

@Injectable({ providedIn: 'root' })
export class FloatVariableService extends itemClient(ITEM) {}

@Injectable({ providedIn: 'root' })
export class IntVariableService extends itemClient(ITEM) {}

@Injectable({ providedIn: 'root' })
export class LongVariableService extends itemClient(ITEM) {}

@Injectable({ providedIn: 'root' })
export class ShortVariableService extends itemClient(ITEM) {}

@Injectable({ providedIn: 'root' })
export class VariableService extends itemClient(ITEM) {}
