/*
 * Turns the raised alert flags of a detector into a short list of message keys, whose order comes
 * from the table and not from the information.
 */
import { DeviceInformation } from '../services-api/devices/device-information';

export const MAX_SMOKE_ALERTS = 2;

/** A detector's alert properties and their messages, most urgent first. */
const ALERTS = Object.entries({
  isSmokeAlertRaised: 'SMOKE_DETECTED',
  isHeatAlertRaised: 'HEAT_ALARM',
  isChamberAlertRaised: 'CHAMBER_ALARM',
  isDetectorUnmountedAlertRaised: 'DETECTOR_MOUNTED_STATUS',
  isLocalInhibitionAlertRaised: 'LOCAL_INHIBITION',
  isInManualTestAlertRaised: 'MANUAL_TEST',
  isLifeTimeAlertRaised: 'LIFE_TIME',
  isHeartBeatAlertRaised: 'HEART_BEAT',
});

export class SmokeSensorDetection {
  /** Translation keys of the most urgent messages. */
  static detectionTextFromInformation(
    information: DeviceInformation | null,
    maxAlerts?: number,
  ): string[] {
    // Undefined and 0 both fall back to the default of 2. A negative limit becomes 0 and gives an
    // empty list; passed on as it is, -1 would make `slice` drop just the last message.
    return ALERTS.filter(([flag]) => information?.[flag])
      .slice(0, Math.max(0, maxAlerts || MAX_SMOKE_ALERTS))
      .map(([, text]) => text);
  }
}
