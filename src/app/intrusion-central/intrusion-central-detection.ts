import { AlarmZone, DeviceInformation } from '../services-api/devices/device-information';

const MAX_INTRUSION_ALERTS = 3;

/** The alert properties of a central with their texts, in the order shown. */
const ALERTS = Object.entries({
  isProtectedEntrance: 'PROTECTED_ENTRANCE',
  isAnomalyDetected: 'ANOMALY_DETECTED',
  isDiscretePrealarmRaised: 'DISCRETE_PREALARM',
  isIntrusionDetected: 'INTRUSION_DETECTED',
  isIntrusionConfirmed: 'INTRUSION_CONFIRMED',
  isAlertRaised: 'ALERT_RAISED',
  isSilentAlertRaised: 'SILENT_ALERT_RAISED',
  isFireAlarmRaised: 'FIRE_ALARM',
  isTechnicalAlarmRaised: 'TECHNICAL_ALARM',
});

export class IntrusionSensorDetection {
  static detectionTextFromInformation(
    information: DeviceInformation | null,
    maxAlerts?: number,
  ): string[] {
    return ALERTS.filter(([flag]) => information?.[flag])
      .map(([, text]) => text)
      .slice(0, maxAlerts || MAX_INTRUSION_ALERTS);
  }

  static deviceHasAlert(information: DeviceInformation | null): boolean {
    return ALERTS.some(([flag]) => information?.[flag]);
  }
}

const STATES: Partial<Record<string, { icon: string; text: string }>> = {
  FULLY_ARMED: { icon: 'iconOn', text: 'ARMED' },
  PARTIALLY_ARMED: { icon: 'iconPartial', text: 'PARTIALLY_ARMED' },
  FULLY_DISARMED: { icon: 'iconOff', text: 'UNARMED' },
};

/** Icon and text of the state; the text is empty if it is unknown. */
export const stateOf = (information: DeviceInformation | null) =>
  STATES[information?.isArmedAggregate ?? ''] ?? { icon: 'tn-icon-interface-help', text: '' };

/** Zones that are in use. The others are placeholders. */
export const getActiveZones = (information: DeviceInformation | null): AlarmZone[] =>
  information?.alarmZones?.filter((zone) => zone['isActive']) ?? [];
