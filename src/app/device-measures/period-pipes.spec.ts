import dayjs from 'dayjs';
import { DeviceMeasuresPeriodLabelPipe, DeviceMeasuresPeriodUnitPipe } from './period-pipes';

it.each([
  [29, '29d'],
  [30, '1m'],
  [364, '12m'],
  [365, '1y'],
  [null, ''],
])('a comparison with %s days ago is labelled "%s"', (days, text) => {
  const date = days && dayjs().subtract(days, 'day').valueOf();
  const pipes = [new DeviceMeasuresPeriodLabelPipe(), new DeviceMeasuresPeriodUnitPipe()];
  expect(pipes.map((pipe) => pipe.transform(date)).join('')).toBe(text);
});
