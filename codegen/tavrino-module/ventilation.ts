import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class VentilationService extends itemClient({
  reads: ITEM_READS,
  operations: ['setSpeed', 'switchOff', 'switchOn', 'turboOff', 'turboOn'],
}) {}
