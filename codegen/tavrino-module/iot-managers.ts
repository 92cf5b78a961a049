/*
 * Builds injectable clients for the items that manage connected products. `itemClient` takes a
 * table of request names and returns the base class, so the class bodies stay empty. A table with
 * `uid` and `prefix` is bound to one item, and its method names begin with the prefix; a table
 * without them leaves the choice of item to the caller. `MANAGER` holds the shared requests, which
 * the more specific tables spread and then extend.
 */
import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS, WHOLE_READS } from './item-requests';

/** Requests common to the managers of connected products. */
const MANAGER = {
  reads: ITEM_READS,
  operations: ['logout', 'startDiscoveringDevices', 'stopDiscoveringDevices'],
  getters: ['isLoggedIn', 'isSearching'],
} as const;

@Injectable({ providedIn: 'root' })
export class IoTManagerWithLoginService extends itemClient(MANAGER) {}

/**
 * The requests of `MANAGER` without `logout` and `isLoggedIn`. They are written out, so a request
 * added to `MANAGER` doesn't reach this class.
 */
@Injectable({ providedIn: 'root' })
export class IoTManagerService extends itemClient({
  reads: ITEM_READS,
  operations: ['startDiscoveringDevices', 'stopDiscoveringDevices'],
  getters: ['isSearching'],
}) {}

@Injectable({ providedIn: 'root' })
export class DeviceDiscoveryManagerService extends itemClient({
  reads: ITEM_READS,
  getters: ['isSearching'],
}) {}

/**
 * `operations` after the spread replaces the list from `MANAGER`, so that list is spread again
 * inside it. Without this, `logout` and both discovery requests would be lost.
 */
@Injectable({ providedIn: 'root' })
export class SonosManagerService extends itemClient({
  ...MANAGER,
  uid: 'fim:device:iot:sonos:manager',
  prefix: 'sonosManager',
  operations: [...MANAGER.operations, 'group', 'groupAll', 'ungroup', 'ungroupAll'],
}) {}

@Injectable({ providedIn: 'root' })
export class NetatmoManagerService extends itemClient({
  ...MANAGER,
  uid: 'fim:device:iot:netatmo:manager',
  prefix: 'netatmoManager',
  operations: [...MANAGER.operations, 'startDiscoveringDevicesAfterLogin'],
}) {}

@Injectable({ providedIn: 'root' })
export class TadoManagerService extends itemClient({
  ...MANAGER,
  uid: 'fim:device:iot:tado:manager',
  prefix: 'tadoManager',
  getters: [...MANAGER.getters, 'isUserCredentialsRequired'],
}) {}

@Injectable({ providedIn: 'root' })
export class PhilipsHueManagerService extends itemClient({
  ...MANAGER,
  uid: 'fim:device:iot:philipshue:manager',
  prefix: 'philipshueManager',
}) {}

/**
 * Takes nothing from `MANAGER`, so it has no discovery requests, and `WHOLE_READS` leaves out
 * `getProperty`.
 */
@Injectable({ providedIn: 'root' })
export class MirelManagerService extends itemClient({
  uid: 'fim:device:iot:mirel:manager',
  prefix: 'mirelManager',
  reads: WHOLE_READS,
  operations: ['buildUrlLoginMirel', 'callbackJanrain'],
}) {}

@Injectable({ providedIn: 'root' })
export class CameraDiscoveryManagerService extends itemClient({
  uid: 'fim:camera:discovery:manager',
  prefix: 'cameraDiscoveryManager',
  reads: ITEM_READS,
  operations: [
    'removeAllUnacceptedCameras',
    'startPeripheralAdminObserver',
    'stopPeripheralAdminObserver',
  ],
  getters: ['driversEnum', 'isSearching'],
}) {}
