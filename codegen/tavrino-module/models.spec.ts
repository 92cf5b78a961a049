/*
 * Pins down how the enumerations in `models` derive their keys and order their values. Because the
 * keys are written as property accesses, the compiler checks the derived types while the tests
 * check the objects.
 */
import * as models from './models';

it.each<[text: string, found: string]>([
  ['WHITE_TEMPERATURE', models.ResponsePropertyColorModeEnum.ValueEnum.WHITETEMPERATURE],
  ['DPT20_102', models.ResponsePropertyKnxDatapointTypeEnum.ValueEnum.DPT20102],
  [
    'INTERVAL_10_MINUTES',
    models.ResponsePropertyReadIndicationStatusIntervalEnum.ValueEnum.INTERVAL10MINUTES,
  ],
  [
    'WAIT_OK_CANCEL',
    models.ResponseOperationNotificationBeanResult.AcknowledgmentTypeEnum.WAITOKCANCEL,
  ],
])('finds %s under its name without underscores', (text, found) => {
  // A key that the types promise but the object lacks would give undefined here and fail.
  expect(found).toBe(text);
});

// `toEqual` compares arrays position by position, so sorting or regrouping a list would fail.
it('keeps the texts in the order of the box', () => {
  expect(Object.values(models.ResponsePropertyHotWaterModeEnum.ValueEnum)).toEqual([
    'AUTO',
    'I',
    'O',
  ]);
});
