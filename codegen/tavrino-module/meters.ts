/*
 * Declares the meter clients, each with only the requests listed in its own table. None has a
 * `uid`, so the caller names the meter.
 */
import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

/**
 * `getIndex` and `index` are different requests: the first is a PUT to `/operations/getIndex`, the
 * second a GET of `/properties/index` through `getterIndex`.
 */
@Injectable({ providedIn: 'root' })
export class ElectricMeterService extends itemClient({
  operations: ['getIndex'],
  properties: [
    'displayMode',
    'isDateTimeIntegrated',
    'maximumDisplayedFlowValue',
    'pulseWeight',
    'updateMode',
  ],
  getters: ['flow', 'index', 'indexMap', 'tariff'],
}) {}

@Injectable({ providedIn: 'root' })
export class WaterMeterService extends itemClient({
  properties: ['timeForWaterLeak'],
  getters: ['isWaterLeaking'],
}) {}

@Injectable({ providedIn: 'root' })
export class GasMeterService extends itemClient({ reads: ITEM_READS }) {}
