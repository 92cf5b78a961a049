import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class HotWaterSystemService extends itemClient({
  operations: ['setHotWaterMode'],
  getters: ['hotWaterMode', 'isHeating'],
}) {}

@Injectable({ providedIn: 'root' })
export class GlobalHeatingControlService extends itemClient({ reads: ITEM_READS }) {}
