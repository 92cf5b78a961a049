import { getters, itSends, operations, setters } from '../testing/client-requests';
import { DEVICE_LINES } from '../testing/shared-requests';
import { GenericDeviceOnOffService, GenericDeviceService } from './generic-devices';

itSends(
  GenericDeviceService,
  '{UID}',
  `
  ${DEVICE_LINES}
  ${operations('setValueAsString')}
  ${getters(`
    datapointType maxValue minValue readWriteMode regex roundingMode unit valueAsString valueType
  `)}
  ${setters('datapointType readWriteMode roundingMode unit')}
  `,
);

itSends(
  GenericDeviceOnOffService,
  '{UID}',
  `
  ${DEVICE_LINES}
  ${operations('switchOff switchOn')}
  ${getters('customLabelOff customLabelOn isInverted isOn')}
  ${setters('customLabelOff customLabelOn isInverted')}
  `,
);
