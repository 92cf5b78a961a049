import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS, WHOLE_READS } from './item-requests';

@Injectable({ providedIn: 'root' })
export class TariffScheduledAdminService extends itemClient({
  uid: 'fim:automation:TariffScheduledAdmin',
  prefix: 'tariffScheduledAdmin',
  reads: WHOLE_READS,
  operations: [
    'create',
    'getAllItems',
    'getConfigurationMetadataForTriggerType',
    'getCreationMetadata',
    'getTriggerTypes',
    'remove',
    'set',
  ],
}) {}

@Injectable({ providedIn: 'root' })
export class TariffScheduledService extends itemClient({ reads: ITEM_READS }) {}

/** The tariff of an item. */
@Injectable({ providedIn: 'root' })
export class ItemService extends itemClient({ properties: ['tariffUid'] }) {}
