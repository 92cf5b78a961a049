import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { DEVICE, ITEM, ON_OFF } from './item-requests';

/** Devices that hold one value, read and written as text. */
@Injectable({ providedIn: 'root' })
export class GenericDeviceService extends itemClient(ITEM, DEVICE, {
  operations: ['setValueAsString'],
  properties: ['datapointType', 'readWriteMode', 'roundingMode', 'unit'],
  getters: ['maxValue', 'minValue', 'regex', 'valueAsString', 'valueType'],
}) {}

@Injectable({ providedIn: 'root' })
export class GenericDeviceDeadManService extends itemClient(ITEM, DEVICE) {}

@Injectable({ providedIn: 'root' })
export class GenericDeviceOnOffService extends itemClient(ITEM, DEVICE, ON_OFF) {}

@Injectable({ providedIn: 'root' })
export class GenericDevicePulseService extends itemClient(ITEM, DEVICE) {}
