import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';
import { SEQUENCE_ADMIN } from './sequences';

/** Creates, copies and deletes devices and sequences. */
@Injectable({ providedIn: 'root' })
export class FunctionalItemDuplicatorService extends itemClient(
  {
    uid: 'fim:device:manager',
    prefix: 'deviceManager',
    reads: ITEM_READS,
    operations: [
      'createDevice',
      'duplicate',
      'findAllDeviceUids',
      'getAllDeviceClasses',
      'getAllDeviceFamilies',
      'getAllDeviceTypes',
      'getDeviceClasses',
      'getDeviceFamily',
      'getDeviceTypesByDeviceFamily',
      'getFunctionalItemClass',
      'getSupportedAdapterListByDeviceType',
      'removeAll',
      'removeDevice',
      'removeDevices',
    ],
    getters: ['knxGroupAddressList'],
  },
  SEQUENCE_ADMIN,
) {}

@Injectable({ providedIn: 'root' })
export class DeviceManagerService extends itemClient({
  reads: ITEM_READS,
  writes: ['setProperty'],
}) {}
