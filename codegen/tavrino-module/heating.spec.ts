import { itSends } from '../testing/client-requests';
import { READ_LINES } from '../testing/shared-requests';
import { GlobalHeatingControlService, HotWaterSystemService } from './heating';

itSends(
  HotWaterSystemService,
  '{UID}',
  `
  getterHotWaterMode  GET /properties/hotWaterMode
  getterIsHeating     GET /properties/isHeating
  setHotWaterMode     PUT /operations/setHotWaterMode
  `,
);

itSends(GlobalHeatingControlService, '{UID}', READ_LINES);
