/*
 * Checks the requests of the clients for measures. Two of the classes are held to the same table,
 * `MEASURE`, which the helpers `operations`, `getters` and `setters` build from names separated by
 * spaces. The third class serves two kinds of items, so `itSendsAll` takes a list of pairs, each
 * with a uid and its own table. `{UID}` and `{PROPERTY}` mark the places of values that the caller
 * passes.
 */
import { getters, itSends, itSendsAll, operations, setters } from '../testing/client-requests';
import {
  ExternalIdItemService,
  FunctionalMeasureItemFactoryService,
  MeasureFunctionnalItemService,
} from './measures';

/**
 * A writable property has to stand in both lists: `tariffId` is named under `getters` and again
 * under `setters`, for `getterTariffId` and `setterTariffId`. `currentTariffCost` stands only
 * under `getters`; its counterpart is the operation `setCurrentTariffCost`, which has a path under
 * `/operations`.
 */
const MEASURE = `
  ${operations(`
    getBinaryData getEnergyHistory getMinMaxData getTariffCostHistory getTariffsChangesHistory
    resetData setCurrentTariffCost setTariffCost startRecording stopRecording
  `)}
  ${getters(`
    dayCostTotalValue dayTendency dayTotalValue dayValues devicePropertyName deviceUid energyType
    hourTotalValue hourValues isRecording measureDataType measureType monthTotalValue monthValues
    weekTotalValue weekValues yearTotalValue yearValues currentTariff currentTariffCost
    currentTariffCostDateChange itemTariffPropertyName itemTariffUid lastTariffChangeDate
    subscriptionType subscriptionUid tariffId
  `)}
  ${setters('currentTariff itemTariffUid subscriptionType subscriptionUid tariffId')}
`;

itSends(MeasureFunctionnalItemService, '{UID}', MEASURE);

// Reuses the table above because both classes are built from the same requests. Once one of them
// gets a request of its own, it needs its own table.
itSends(ExternalIdItemService, '{UID}', MEASURE);

// The first table belongs to a fixed item and its methods carry the prefix `measuresAdmin`; the
// second takes the uid from the caller and its methods have no prefix. For example,
// `measuresAdminGetterCurrencyCode` reads `/properties/currencyCode` of the fixed item, while
// `getterIsMaking` reads `/properties/isMaking` of whichever item the caller names.
itSendsAll(FunctionalMeasureItemFactoryService, [
  [
    'fim:measures:MeasuresAdmin',
    `
    measuresAdminGetItem                         GET
    measuresAdminGetOperations                   GET /operations
    measuresAdminGetProperties                   GET /properties
    measuresAdminGetProperty                     GET /properties/{PROPERTY}
    measuresAdminSetProperty                     PUT /properties/{PROPERTY}
    measuresAdminGetterAutomaticMeasureCreation  GET /properties/automaticMeasureCreation
    measuresAdminGetterCurrencyCode              GET /properties/currencyCode
    measuresAdminGetterGasConversionRate         GET /properties/gasConversionRate
    measuresAdminGetterIsStorageSpaceCritical    GET /properties/isStorageSpaceCritical
    measuresAdminGetterMeasureTypes              GET /properties/measureTypes
    measuresAdminGetterTemplates                 GET /properties/templates
    measuresAdminSetterAutomaticMeasureCreation  PUT /properties/automaticMeasureCreation
    measuresAdminSetterCurrencyCode              PUT /properties/currencyCode
    measuresAdminSetterGasConversionRate         PUT /properties/gasConversionRate
    measuresAdminCreate                          PUT /operations/create
    measuresAdminCreateMeasure                   PUT /operations/createMeasure
    measuresAdminCreateSubscriptionByTemplateId  PUT /operations/createSubscriptionByTemplateId
    measuresAdminGetAllItems                     PUT /operations/getAllItems
    measuresAdminGetCreationMetadata             PUT /operations/getCreationMetadata
    measuresAdminRemove                          PUT /operations/remove
    measuresAdminSetSubscriptionTemplate         PUT /operations/setSubscriptionTemplate
    measuresAdminStartRecordingAllMeasures       PUT /operations/startRecordingAllMeasures
    measuresAdminStopRecordingMeasures           PUT /operations/stopRecordingMeasures
    `,
  ],
  [
    '{UID}',
    `
    createMeasureAndGenerateRandomData  PUT /operations/createMeasureAndGenerateRandomData
    scheduleCreateData                  PUT /operations/scheduleCreateData
    stopScheduleCreateData              PUT /operations/stopScheduleCreateData
    getterDateBeginScheduledTask        GET /properties/dateBeginScheduledTask
    getterDeviceUidScheduledTask        GET /properties/deviceUidScheduledTask
    getterHasScheduledTask              GET /properties/hasScheduledTask
    getterIsMaking                      GET /properties/isMaking
    getterNextScheduledTaskDate         GET /properties/nextScheduledTaskDate
    getterResultLastGeneration          GET /properties/resultLastGeneration
    setterDateBeginScheduledTask        PUT /properties/dateBeginScheduledTask
    setterDeviceUidScheduledTask        PUT /properties/deviceUidScheduledTask
    `,
  ],
]);
