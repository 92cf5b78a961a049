/*
 * Declares the clients for recorded measures and for the items that create them. Two classes are
 * built from the one `MEASURE` table, so a change there reaches both. The third passes two tables
 * to `itemClient`: one bound to a fixed item with a prefix, one for items that the caller names.
 * An entry under `properties` yields a getter and a setter, whereas an entry under `getters` can
 * only be read.
 */
import { Injectable } from '@angular/core';
import { itemClient } from '../item-client';
import { ITEM_READS } from './item-requests';

/** Recorded measures; subscriptions and their tariffs are measures too. */
const MEASURE = {
  operations: [
    'getBinaryData',
    'getEnergyHistory',
    'getMinMaxData',
    'getTariffCostHistory',
    'getTariffsChangesHistory',
    'resetData',
    'setCurrentTariffCost',
    'setTariffCost',
    'startRecording',
    'stopRecording',
  ],
  properties: ['currentTariff', 'itemTariffUid', 'subscriptionType', 'subscriptionUid', 'tariffId'],
  getters: [
    'currentTariffCost',
    'currentTariffCostDateChange',
    'dayCostTotalValue',
    'dayTendency',
    'dayTotalValue',
    'dayValues',
    'devicePropertyName',
    'deviceUid',
    'energyType',
    'hourTotalValue',
    'hourValues',
    'isRecording',
    'itemTariffPropertyName',
    'lastTariffChangeDate',
    'measureDataType',
    'measureType',
    'monthTotalValue',
    'monthValues',
    'weekTotalValue',
    'weekValues',
    'yearTotalValue',
    'yearValues',
  ],
} as const;

/**
 * `MEASURE` has no `reads`, so this client offers named getters such as `getterDayValues` but not
 * `getItem` or `getProperties`. It has no `uid` either: the caller says which measure is meant.
 */
@Injectable({ providedIn: 'root' })
export class MeasureFunctionnalItemService extends itemClient(MEASURE) {}

/**
 * Has the same methods as the class above but is a separate injection token, so the two aren't
 * interchangeable in a constructor or a test provider.
 */
@Injectable({ providedIn: 'root' })
export class ExternalIdItemService extends itemClient(MEASURE) {}

/** The item that manages all measures, and those that fill measures with generated data. */
@Injectable({ providedIn: 'root' })
export class FunctionalMeasureItemFactoryService extends itemClient(
  {
    uid: 'fim:measures:MeasuresAdmin',
    prefix: 'measuresAdmin',
    reads: ITEM_READS,
    writes: ['setProperty'],
    operations: [
      'create',
      'createMeasure',
      'createSubscriptionByTemplateId',
      'getAllItems',
      'getCreationMetadata',
      'remove',
      'setSubscriptionTemplate',
      'startRecordingAllMeasures',
      'stopRecordingMeasures',
    ],
    properties: ['automaticMeasureCreation', 'currencyCode', 'gasConversionRate'],
    getters: ['isStorageSpaceCritical', 'measureTypes', 'templates'],
  },
  {
    operations: [
      'createMeasureAndGenerateRandomData',
      'scheduleCreateData',
      'stopScheduleCreateData',
    ],
    properties: ['dateBeginScheduledTask', 'deviceUidScheduledTask'],
    getters: ['hasScheduledTask', 'isMaking', 'nextScheduledTaskDate', 'resultLastGeneration'],
  },
) {}
