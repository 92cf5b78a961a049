/*
 * Joins the output of both pipes for one date, so that each case shows a whole label.
 */
import dayjs from 'dayjs';
import { UserConventionsService } from '../tavrino/format/user-conventions.service';
import { DeviceMeasuresPeriodLabelPipe, DeviceMeasuresPeriodUnitPipe } from './period-pipes';

// The cases lie on both sides of the limits at 30 and 365 days.
it.each([
  [29, '29d'],
  [30, '1m'],
  [364, '12m'],
  [365, '1y'],
  [365, '1J', 'de'],
  [null, ''],
])('a comparison with %s days ago is labelled "%s"', (days, text, language = 'en') => {
  const user = { language: () => language } as UserConventionsService;
  // Null stays null here and reaches the pipes as a missing date.
  const date = days && dayjs().subtract(days, 'day').valueOf();
  const pipes = [new DeviceMeasuresPeriodLabelPipe(), new DeviceMeasuresPeriodUnitPipe(user)];
  expect(pipes.map((pipe) => pipe.transform(date)).join('')).toBe(text);
});
