/*
 * Checks the requests of the three meter clients, whose items are named by the caller. Writable
 * properties such as `displayMode` appear under both `getters` and `setters`, read-only ones such
 * as `flow` only under `getters`.
 */
import { getters, itSends, operations, setters } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import { ElectricMeterService, GasMeterService, WaterMeterService } from './meters';

itSends(
  ElectricMeterService,
  '{UID}',
  `
  ${operations('getIndex')}
  ${getters(`
    displayMode flow index indexMap isDateTimeIntegrated maximumDisplayedFlowValue pulseWeight
    tariff updateMode
  `)}
  ${setters(`
    displayMode isDateTimeIntegrated maximumDisplayedFlowValue pulseWeight updateMode
  `)}
  `,
);

itSends(
  WaterMeterService,
  '{UID}',
  `
  getterIsWaterLeaking    GET /properties/isWaterLeaking
  getterTimeForWaterLeak  GET /properties/timeForWaterLeak
  setterTimeForWaterLeak  PUT /properties/timeForWaterLeak
  `,
);

// This client has no requests beyond the common reads, so the shared lines are its whole table.
itSends(GasMeterService, '{UID}', READ_LINES);
