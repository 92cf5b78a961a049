import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class HomeItemGroupService extends itemClient({
  reads: ITEM_READS,
  writes: ['setProperty'],
  operations: [
    'activateThermostatProgram',
    'addElement',
    'addItems',
    'close',
    'deactivateThermostatProgram',
    'excludeElement',
    'includeElement',
    'open',
    'removeElement',
    'removeItemDataByKey',
    'removeItems',
    'stop',
    'switchOff',
    'switchOn',
    'switchToOperatingMode',
    'updateItemData',
  ],
  getters: [
    'content',
    'contentVersion',
    'exclusions',
    'hasLights',
    'hasShutters',
    'hasThermostatProgramAvailable',
    'hasThermostats',
    'isClosed',
    'isLightStateKnown',
    'isRoot',
    'isShutterStateKnown',
    'topologyLevel',
  ],
}) {}
