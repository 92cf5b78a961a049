/*
 * Exercises the chart loader against a simulated box, judging it by the data it emits and by the
 * number of requests the box receives. Each test starts one load, which keeps the latest result in
 * `data`, and may then send pans through the subject that was handed to the loader. Waits let
 * debounces, retries and deadlines run out before the next expectation. Faults have to be added
 * before the request they should hit, so some tests fetch the measure first and pass it in.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { Subject } from 'rxjs';
import { providePlatform } from '../../../platform/provide-platform';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { MeasureService } from '../../services-api/measures/measure.service';
import { MEASURE_TYPE } from '../../services-api/measures/enums';
import { ComparisonPeriod, comparisonDateOf } from '../preferences';
import { UserConventionsService } from '../../tavrino/format/user-conventions.service';
import { ChartData, ChartDataService, ChartRequest } from './chart-data.service';
import { View } from './time-axis';

describe('ChartDataService', () => {
  let box: TestBox;
  let pans$: Subject<View>;
  let data: ChartData;
  // Reads `data` anew on each call, because the loader emits new arrays rather than adding to old
  // ones.
  const main = () => data.series[0].points;
  // Counts over the whole life of the box, so the tests expect totals, not increases.
  const windows = () => box.requests.filter((line) => line.includes('getEnergyHistory')).length;

  beforeEach(async () => {
    [box, pans$] = [new TestBox(), new Subject()];
    const conventions = { temperatureUnit: signal('°F'), speedUnit: signal('m/s') };
    TestBed.configureTestingModule({
      providers: [
        providePlatform(),
        provideTranslateService({ lang: 'en' }),
        { provide: UserConventionsService, useValue: conventions },
      ],
    });
    connectTo(box);
    vi.setSystemTime('2025-07-16T10:00Z'); // far from a change of summer time, which shifts compared hours
    await box.login();
    await wait();
  });

  const oneAgo = (aggregate: MEASURE_TYPE): ComparisonPeriod => ({
    comparisonPeriod: { value: 1, aggregate },
    isCustomPeriod: false,
  });
  const chosenDay = (daysAgo: number): ComparisonPeriod => ({
    comparisonDate: dayjs().subtract(daysAgo, 'day').startOf('day').valueOf(),
    isCustomPeriod: true,
  });

  async function measureOf(name: string) {
    const measure = TestBed.inject(MeasureService).get(`fim:measure:${name}`);
    // Gives the information of the measure time to arrive. The loader reads the subscription from
    // its current value just once, and would settle for no tariffs without it.
    await wait(600);
    return measure;
  }

  async function load(request: Partial<ChartRequest> = {}) {
    const measure = request.measure ?? (await measureOf('electricity'));
    TestBed.inject(ChartDataService)
      .load({ scale: 'DAY', inMoney: false, ...request, measure }, pans$)
      .subscribe((loaded) => (data = loaded));
    // Has to outlast the loader's patience, as a result without a slow compared measure is emitted
    // only after that deadline.
    await wait(4000);
  }

  async function panTo(column: number) {
    // Three views in a row stand for one pan: the loader's debounce lets only the last one
    // through, so they cost at most one request.
    for (let move = 0; move < 3; move++) pans$.next({ min: main()[column].x, max: Date.now() });
    await wait(1000);
  }

  it('leaves out the future, and gives an entry without a cost no height', async () => {
    await load({ inMoney: true });
    expect(main().at(-1)!.x).toBeLessThan(Date.now());
    // A missing cost is drawn as 0 but stays undefined in `cost`, which lets the tooltip tell it
    // from a real cost of nothing.
    expect(main().filter(({ y }) => y === 0)).toEqual([
      expect.objectContaining({ cost: undefined }),
    ]);
  });

  it.each([
    ['DAY', 4],
    ['WEEK', 1],
  ] as const)('pages by the %s as far as the box remembers: %i windows', async (scale, most) => {
    await load({ scale });
    // The boundary itself: a view starting exactly at column 7 isn't before it, so nothing older
    // is loaded. Column 6 is.
    await panTo(7);
    expect(windows()).toBe(1);
    for (let pan = 1; pan < 6; pan++) {
      await panTo(6);
      // For DAY the totals are 2, 3, 4, 4, 4: the pans go on, but the limit of the scale stops the
      // requests.
      expect(windows()).toBe(Math.min(pan + 1, most));
    }
    const times = main().map(({ x }) => x);
    // Catches both repeated and misplaced columns where windows were joined, since the right side
    // is unique and ascending.
    expect(times).toEqual([...new Set(times)].sort((one, other) => one - other));
  });

  it('asks for each window until it is answered', async () => {
    const measure = await measureOf('electricity');
    box.faults.add({ path: 'getEnergyHistory', status: 502, times: 1 });
    box.faults.add({ path: 'measureType=TARIFF', status: 500, times: 1 });
    await load({ measure });
    const { length } = main();
    expect(length).toBeGreaterThan(400);
    box.faults.add({ path: 'getEnergyHistory', status: 500, times: 2 });
    await panTo(0);
    // The failed window neither removes points nor counts as empty. It is asked for again, and the
    // second window of over 400 columns then brings the total above 800.
    expect(main()).toHaveLength(length);
    await wait(4000);
    expect(main().length).toBeGreaterThan(800);
    expect(data.tariffs!.map(({ itemName }) => itemName)).toEqual(['PEAK', 'OFF_PEAK']);
  });

  // The last number is the distance in columns: two days back are 48 hours. On coarser scales even
  // a date within the newest column is compared with the column before. Periods are functions
  // because the table is built before the clock is set.
  it.each([
    ['HOUR', 'a chosen day', () => chosenDay(2), 48],
    ['HOUR', 'the day before', () => oneAgo('DAY'), 24],
    ['DAY', 'today', () => chosenDay(0), 1],
    ['WEEK', 'the day before', () => oneAgo('DAY'), 1],
    ['MONTH', '40 days ago', () => chosenDay(40), 1],
    ['YEAR', 'the month before', () => oneAgo('MONTH'), 1],
  ] as const)('compares each %s with %s', async (scale, _, period, columns) => {
    await load({ scale, comparisonDate: comparisonDateOf(period(), scale) });
    const [before, newest] = [main().at(-1 - columns)!, main().at(-1)!];
    // The old value sits at the newest time, and has neither cost nor tariffs, since moved points
    // keep only x and y.
    expect(data.series[1].points.at(-1)).toEqual({ x: newest.x, y: before.y });
  });

  it('draws a compared measure when it comes, with all windows and beside the others', async () => {
    const measure = await measureOf('electricity');
    box.faults.add({ path: 'uid=fim:measure:gas', delay: 6000 });
    const compared = ['gas', 'greenhouse'].map((name) => ({
      measureId: `fim:measure:${name}`,
      color: name,
    }));
    await load({ measure, compared });
    expect(data.series).toHaveLength(1);
    // Asks for a second window while gas is still delayed. The window ends are replayed to late
    // series, so gas must load both.
    await panTo(0);
    await wait(4000);
    expect(data).toMatchObject({
      series: [{}, { color: 'gas' }, { color: 'greenhouse' }],
      extendCurrentSerie: true,
    });
    const oldest = data.series.map(({ points }) => new Date(points[0].x).toDateString());
    expect(new Set(oldest).size).toBe(1);
  });

  it('does without a compared measure that the box no longer has', async () => {
    const compared = ['gone', 'greenhouse'].map((name) => ({
      measureId: `fim:measure:${name}`,
      color: name,
    }));
    await load({ compared, inMoney: true });
    // A series without information stays null and is filtered out. Greenhouse is no energy, so it
    // ignores the wish for money.
    expect(data.series.slice(1)).toMatchObject([{ color: 'greenhouse', inMoney: false }]);
  });

  it('converts a temperature of zero, but no absent one, and leaves out days without any', async () => {
    const measure = await measureOf('greenhouse');
    const dayBefore = (days: number) => dayjs().subtract(days, 'day').toISOString();
    // Replaces the method on the very object that is passed to the loader. The first day has only
    // nulls and is dropped. In the second, the maximum of 0 °C becomes 32, while the absent
    // minimum is given as a plain 0.
    vi.spyOn(measure, 'getMinMaxData').mockResolvedValue({
      data: [
        { date: dayBefore(2), minMax: { min: null, max: null } },
        { date: dayBefore(1), minMax: { max: 0 } },
      ],
    });
    await load({ measure });
    expect(main().map(({ range }) => range)).toEqual([[0, 32]]);
  });
});
