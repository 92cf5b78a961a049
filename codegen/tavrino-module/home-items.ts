import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

/** The tree of groups (floors, rooms) that contain the home's devices. */
@Injectable({ providedIn: 'root' })
export class HomeItemAdminService extends itemClient({
  uid: 'fim:homeitems:admin',
  prefix: 'homeItemAdmin',
  reads: ITEM_READS,
  operations: [
    'create',
    'createGroupWithName',
    'getAllItems',
    'getCreationMetadata',
    'getParents',
    'getUidsOfItemsAlreadyAdded',
    'moveGroupToGroupParent',
    'remove',
  ],
  getters: ['rootUid'],
}) {}
