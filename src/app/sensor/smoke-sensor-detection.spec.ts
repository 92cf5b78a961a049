/*
 * Checks the order and the number of a smoke detector's messages.
 */
import { SmokeSensorDetection } from './smoke-sensor-detection';

describe('the messages of a smoke detector', () => {
  // The flags stand in reverse order of urgency, so the expected order can't come from them. 1
  // counts as raised, null doesn't.
  const flags = {
    isHeartBeatAlertRaised: true,
    isLifeTimeAlertRaised: 1,
    isHeatAlertRaised: null,
    isSmokeAlertRaised: true,
  };

  it.each([
    [undefined, ['SMOKE_DETECTED', 'LIFE_TIME']],
    [0, ['SMOKE_DETECTED', 'LIFE_TIME']],
    [3, ['SMOKE_DETECTED', 'LIFE_TIME', 'HEART_BEAT']],
    [-1, []],
  ])('are the most urgent ones, with a limit of %s', (limit, texts) => {
    expect(SmokeSensorDetection.detectionTextFromInformation(flags, limit)).toEqual(texts);
  });
});
