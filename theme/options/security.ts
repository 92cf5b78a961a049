/*
 * Lists what can be automated for alarm areas, intrusion centrals, smoke detectors and locks. Most
 * entries are boolean properties, which `is` and `flag` turn into two triggers and two conditions
 * each. The armed state of a central has three values instead, so it gets one trigger with modes
 * and one condition for each value.
 */
import { Options } from '../theme';
import { commands, flag, is, mode, offer, option, states } from './option';

const ARMING = commands({ arm: 'ARM', disarm: 'DISARM' });
/**
 * Yields the labels IS_DETECTING_INTRUSION and IS_NOT_DETECTING_INTRUSION, each as a trigger and
 * as a condition.
 */
const INTRUSION = is('isIntrusionDetected', 'DETECTING_INTRUSION');

/**
 * The values must equal the keys given to `states` for INTRUSION_CENTRAL, so that triggers and
 * conditions mean the same states.
 */
const ARMED_STATES = {
  modes: [
    mode('FULLY_ARMED', 'SEQUENCES.OPERATIONS.MODE.ARMED', 'tn-icon-intrusion-central-on'),
    mode(
      'PARTIALLY_ARMED',
      'SEQUENCES.OPERATIONS.MODE.PARTLY_ARMED',
      'tn-icon-intrusion-central-partial',
    ),
    mode('FULLY_DISARMED', 'SEQUENCES.OPERATIONS.MODE.DISARMED', 'tn-icon-intrusion-central-off'),
  ],
};

/** Alarms, smoke detectors and door locks. */
export const securityOptions: Record<string, Options> = {
  ALARM_AREA: offer(ARMING, flag('isArmed', 'IS_ARMED', 'IS_DISARMED'), INTRUSION),
  INTRUSION_CENTRAL: offer(
    ARMING,
    { triggers: [option('isArmedAggregate', 'BECOMES', ARMED_STATES)] },
    states('isArmedAggregate', {
      FULLY_ARMED: 'IS_ARMED',
      PARTIALLY_ARMED: 'IS_PARTIALLY_ARMED',
      FULLY_DISARMED: 'IS_DISARMED',
    }),
    INTRUSION,
    is('isIntrusionConfirmed', 'CONFIRMING_INTRUSION'),
    is('isAlertRaised', 'RAISING_ALERT'),
    is('isSilentAlertRaised', 'RAISING_SILENT_ALARM'),
    is('isDiscretePrealarmRaised', 'RAISING_DISCRETE_ALARM'),
    is('isFireAlarmRaised', 'RAISING_FIRE_ALARM'),
    is('isTechnicalAlarmRaised', 'RAISING_TECHNICAL_ALARM'),
    is('isAnomalyDetected', 'DETECTING_ANOMALY'),
  ),
  SMOKE: offer(
    is('isAlertRaised', 'RAISING_ALARM'),
    is('isSmokeAlertRaised', 'DETECTING_SMOKE'),
    is('isHeatAlertRaised', 'RAISING_HEATING_ALARM'),
    is('isChamberAlertRaised', 'RAISING_CHAMBER_ALARM'),
    flag('isDetectorUnmountedAlertRaised', 'IS_NOT_MOUNTED', 'IS_MOUNTED'),
    is('isLocalInhibitionAlertRaised', 'RAISING_LOCAL_INHIBITION_ALARM'),
    is('isInManualTestAlertRaised', 'RAISING_MANUAL_ALARM'),
    is('isLifeTimeAlertRaised', 'RAISING_LIFETIME_ALARM'),
    is('isHeartBeatAlertRaised', 'RAISING_HEARTBEAT_ALERT'),
  ),
  STRIKE: offer(commands({ open: 'OPEN' }), flag('isOpen', 'IS_OPENING', 'IS_CLOSED')),
};
