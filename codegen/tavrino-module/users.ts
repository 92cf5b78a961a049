import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

/** One user's settings on the box: favourites, widgets, units and so on. */
@Injectable({ providedIn: 'root' })
export class UserSettingsItemService extends itemClient({
  reads: ['getItem'],
  operations: ['removeItemDataByKey', 'updateItemData'],
  properties: ['dashboardBackgroundId', 'roomsBackgroundIds', 'username'],
  setters: ['language'],
}) {}

/** Settings of the whole home, its clock and sun times, and the uid of each user's own settings. */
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

/** Which users may not access which items. */
@Injectable({ providedIn: 'root' })
export class UserPermissionManagerService extends itemClient({
  uid: 'fim:users:permission:manager',
  prefix: 'userPermissionManager',
  reads: ITEM_READS,
  operations: ['grantFIPermissions'],
  getters: ['restrictedItemsByRole'],
}) {}
