/*
 * Declares the client of the presence simulation item. Its properties are listed under `getters`,
 * so they have no setters, and changes go through the operations.
 */
import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class PresenceSimulationServiceService extends itemClient({
  uid: 'fim:presencesimulation:service',
  prefix: 'presenceSimulation',
  reads: ITEM_READS,
  operations: ['add', 'disable', 'enable', 'remove', 'start'],
  getters: ['automations', 'eligibleDevices', 'enabled', 'selectedDevices', 'serviceType'],
}) {}
