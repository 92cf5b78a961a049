import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

/** What the box keeps for one user: favourites, widgets, units and the like. */
@Injectable({ providedIn: 'root' })
export class UserSettingsItemService extends itemClient({
  reads: ['getItem'],
  operations: ['removeItemDataByKey', 'updateItemData'],
  properties: ['dashboardBackgroundId', 'roomsBackgroundIds', 'username'],
  setters: ['language'],
}) {}

/** The settings of the whole home, its clock and sun times, and the way to each user's own settings. */
@Injectable({ providedIn: 'root' })
export class SettingsAdminService extends itemClient({
  uid: 'fim:users:settings:manager',
  prefix: 'settingsAdmin',
  reads: ITEM_READS,
  writes: ['setProperty'],
  operations: [
    'create',
    'getAllItems',
    'getCreationMetadata',
    'getCurrentUserSettings',
    'getServerTimestamp',
    'getUserSettings',
    'remove',
  ],
  properties: ['address', 'currencySymbol', 'gpsCoordinates', 'hourFormat', 'language', 'timeZone'],
  getters: ['sunrise', 'sunset'],
}) {}

/** Which items are closed to which users. */
@Injectable({ providedIn: 'root' })
export class UserPermissionManagerService extends itemClient({
  uid: 'fim:users:permission:manager',
  prefix: 'userPermissionManager',
  reads: ITEM_READS,
  operations: ['grantFIPermissions'],
  getters: ['restrictedItemsByRole'],
}) {}
