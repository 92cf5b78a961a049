/*
 * Checks the requests of the sensor clients, whose items are named by the caller. Each table
 * begins with the shared `DEVICE_LINES` and adds the sensor's own getters, if it has any.
 */
import { getters, itSends } from '../testing/client-requests';
import { DEVICE_LINES } from '../testing/shared-requests';
import {
  BinarySensorService,
  LuminositySensorService,
  RainSensorService,
  SmokeSensorService,
} from './sensors';

itSends(
  SmokeSensorService,
  '{UID}',
  `
  ${DEVICE_LINES}
  ${getters(`
    isAlertRaised isChamberAlertRaised isDetectorUnmountedAlertRaised isHeartBeatAlertRaised
    isHeatAlertRaised isInManualTestAlertRaised isLifeTimeAlertRaised isLocalInhibitionAlertRaised
    isSmokeAlertRaised
  `)}
  `,
);

itSends(
  LuminositySensorService,
  '{UID}',
  `
  ${DEVICE_LINES}
  ${getters('luminosity')}
  `,
);

itSends(
  RainSensorService,
  '{UID}',
  `
  ${DEVICE_LINES}
  ${getters('isRaining')}
  `,
);

// Without getters of its own, this sensor is checked against the shared lines alone.
itSends(BinarySensorService, '{UID}', DEVICE_LINES);
