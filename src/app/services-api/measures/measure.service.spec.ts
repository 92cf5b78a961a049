/*
 * Runs the measure service against simulated boxes and checks which requests reach a box, what the
 * measures then hold and when lists are emitted again. Each test starts logged in to a box with
 * five known measures, then changes its home or adds faults to cause events, slow answers and
 * refusals. The waits match the delays of the tested code, 500 ms for collected reads and list
 * changes and a minute for the currency, so they have to change together.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { Item, Properties } from '../../../../demo/box/home';
import { furnish } from '../../../../demo/house';
import { AppVisibility } from '../../../platform/app-visibility';
import { PROPERTY_CHANGED, RealTimeService } from '../connection/real-time.service';
import { Measure } from './measure';
import { MeasureService } from './measure.service';
import { TestBox, connectTo, wait } from '../../../testing/test-box';
import { UserService } from '../users/user.service';

/**
 * Visible unless `properties` says otherwise, since the service's list filters all demand
 * `isVisible=true`.
 */
const measure = (id: string, properties: Properties): Item => ({
  id,
  type: 'MEASURE',
  properties: { isVisible: true, ...properties },
});
const ADMIN = 'fim:measures:MeasuresAdmin';

describe('MeasureService', () => {
  let box: TestBox;
  let otherBox: TestBox;
  let measures: MeasureService;

  beforeEach(async () => {
    // The furnished house's own measures are left out, so that the expected lists contain exactly
    // these five, in this order.
    box = new TestBox('BOX1', [
      ...furnish().filter(({ type }) => type !== 'MEASURE'),
      measure('wind', { measureType: 'WIND', deviceUid: 'mast', 'value.now': 3 }),
      measure('heat', { measureType: 'TEMPERATURE', deviceUid: 'room' }),
      measure('power', { measureType: 'ELECTRICITY', deviceUid: 'meter' }),
      measure('contract', { measureType: 'SUBSCRIPTION' }),
      measure('peak', {
        measureType: 'TARIFF',
        subscriptionUid: 'contract',
        isRecording: true,
        currentTariffCost: 0.2,
        costs: [],
      }),
    ]);
    otherBox = new TestBox('BOX2');
    // Differs from the first box's EUR, so the code tells which box has answered.
    otherBox.home.change(otherBox.home.get(ADMIN), { currencyCode: 'GBP' });
    connectTo(box, otherBox);
    measures = TestBed.inject(MeasureService);
    await box.login();
  });

  const queries = (part: string) => box.requests.filter((request) => request.includes(part));
  const idsOf = (list?: Measure[]) => list?.map(({ id }) => id);

  it('reads the measures that screens ask for together', async () => {
    const wind = measures.get('wind');
    expect(measures.get('wind')).toBe(wind);
    await wait(400);
    measures.get('heat');
    // The second `get` came at 400 ms and starts the pause of 500 ms anew: nothing is read at 899
    // ms, and both ids go out in one request at 900 ms.
    await wait(499);
    expect(wind.information.value).toBeNull();
    await wait(1);
    expect(queries('(uid=wind)')).toEqual([
      expect.stringContaining('filter=(&(isVisible=true)(|(uid=wind)(uid=heat)))&'),
    ]);
    expect(wind.information.value).toMatchObject({ deviceUid: 'mast', valueNow: 3 });
    // Comes from the user's settings, as the service would otherwise fall back to m/s. Only
    // measures with a `deviceUid` get a unit.
    expect(wind.unit).toBe('km/h');
  });

  it('keeps them current', async () => {
    const wind = measures.get('wind');
    await wait(500);
    box.home.change(box.home.get('wind'), { 'value.now': 8 });
    expect(wind.information.value).toMatchObject({ deviceUid: 'mast', valueNow: 8 });

    // This event lacks `functionalItemType`, so it is accepted only because the cache already
    // knows the id.
    const properties = { id: 'wind', propertyName: 'value.now', propertyValueNew: 9 };
    TestBed.inject(RealTimeService).connection.next({ topic: PROPERTY_CHANGED, properties });
    expect(wind.information.value!['valueNow']).toBe(9);
  });

  it('misses neither what happens during a slow read nor during a night in the background', async () => {
    box.faults.add({ path: 'deviceUid=mast', delay: 2000, times: 1 });
    let wind: Measure | null = null;
    measures.getDeviceMeasure('mast').subscribe((found) => (wind = found));
    await wait(1000);
    // Happens halfway through the read of 2000 ms, so the measure must end up with 8 although its
    // answer was requested before the change.
    box.home.change(box.home.get('wind'), { 'value.now': 8 });
    await wait(1000);
    expect(wind!.information.value!['valueNow']).toBe(8);

    // Set directly instead of through `change`, which leaves reading again on return to the
    // foreground as the only way to learn the 0.
    box.home.get('wind').properties['value.now'] = 0; // no event tells of it
    (TestBed.inject(AppVisibility).visible$ as Subject<boolean>).next(true);
    await wait(1000);
    expect(wind!.information.value!['valueNow']).toBe(0);
  });

  it('asks nothing for screens of a former connection', async () => {
    measures.get('wind');
    // Logs in before the 500 ms are over, so the read that is still pending must be dropped with
    // the old connection.
    await box.login();
    await wait(500);
    expect(queries('(uid=wind)')).toEqual([]);
  });

  it('finds the measure of a device that belongs to a contract, also one that comes later', async () => {
    const seen: (string | undefined)[] = [];
    const lists: (string[] | undefined)[] = [];
    measures.getDeviceMeasure('meter').subscribe((found) => seen.push(found?.id));
    // Adds a single undefined to `seen`: the list is read again after both changes below, but a
    // repeated null isn't emitted.
    measures.getDeviceMeasure('no meter').subscribe((found) => seen.push(found?.id));
    measures.getAllMeasures().subscribe((all) => lists.push(idsOf(all)));
    await wait(0);
    // "power" still precedes it in the list, but a measure with a `subscriptionUid` is preferred,
    // so the meter's measure changes to "billed".
    box.home.add(measure('billed', { deviceUid: 'meter', subscriptionUid: 'contract' }));
    await wait(500);
    box.home.remove('peak');
    await wait(500);
    expect(seen).toEqual(['power', undefined, 'billed']);
    expect(lists).toEqual([
      ['wind', 'heat', 'power', 'contract', 'peak'],
      ['wind', 'heat', 'power', 'contract', 'peak', 'billed'],
      ['wind', 'heat', 'power', 'contract', 'billed'],
    ]);
  });

  it('keeps a list through a failure and renews it with the next connection', async () => {
    const lists: (string[] | undefined)[] = [];
    box.faults.add({ path: 'deviceUid=mast', status: 500, times: 1 });
    // A missing measure would be recorded as an empty list, so `[]` below means that the failure
    // has emitted nothing at all, not even null.
    measures.getDeviceMeasure('mast').subscribe((found) => lists.push(found ? [found.id] : []));
    await wait(0);
    expect(lists).toEqual([]);
    await box.login();
    await wait(0);
    expect(lists).toEqual([['wind']]);
  });

  it('finds tariffs and lets no id change the question', async () => {
    const found = vi.fn();
    measures.getAllTariffs('contract').subscribe((tariffs) => found(idsOf(tariffs)));
    // An id with filter syntax inside. It passes through `filterValue` before it enters the
    // filter, and no measure is found for it.
    measures.getDeviceMeasures('x)(deviceUid=*').subscribe((list) => found(idsOf(list)));
    await wait(0);
    expect(found.mock.calls).toEqual([[['peak']], [[]]]);
  });

  it('measures in the units of the user', async () => {
    const users = TestBed.inject(UserService);
    await users.getCurrentUser().value!.updateData('temperatureUnit', '°F');
    expect(measures.getMeasureUnitFromType()).toMatchObject({ TEMPERATURE: '°F', WIND: 'km/h' });
    // Without a current user the defaults apply. Units are looked up at each call, so no old
    // setting remains.
    users.reset();
    expect(measures.getMeasureUnitFromType()).toMatchObject({ TEMPERATURE: '°C', WIND: 'm/s' });
  });

  it('reads the currency once a minute, and anew from another box', async () => {
    // Counts all requests since the box was created, so the numbers below are totals.
    const read = () => queries('currencyCode').length;
    const both = Promise.all([measures.getCurrencyCode(), measures.getCurrencyCode()]);
    await wait(0);
    expect(await both).toEqual(['EUR', 'EUR']);
    // Logging in to the same box again keeps the shared answer; the minute runs on from the first
    // response.
    await box.login();
    await wait(59_000);
    await measures.getCurrencyCode();
    expect(read()).toBe(1);
    await wait(1000);
    await measures.getCurrencyCode();
    expect(read()).toBe(2);
    // The last answer is less than a minute old, but a session with another box replaces the
    // shared request.
    await otherBox.login();
    expect(await measures.getCurrencyCode()).toBe('GBP');
  });

  it('tells no currency when the box refuses, and asks again the next time', async () => {
    // A failure isn't shared like an answer: the caller gets undefined, and the next call sends a
    // new request.
    box.faults.add({ path: 'currencyCode', status: 500, times: 1 });
    expect(await measures.getCurrencyCode()).toBeUndefined();
    expect(await measures.getCurrencyCode()).toBe('EUR');
  });

  it('reads histories and writes costs', async () => {
    // Made without the service, since commands and histories need just the id and the static
    // `measureApi`.
    const peak = new Measure('peak');
    const days = ['2025-02-01', '2025-02-02'] as const;
    // Saturday and Sunday fall in one week, hence one entry; by the hour they give 2 × 24 = 48, as
    // the end date is included.
    expect((await peak.getEnergyHistory('WEEK', ...days)).data).toHaveLength(1);
    expect((await peak.getMinMaxData('HOUR', ...days)).data).toHaveLength(48);
    await peak.setTariffCost('2025-03-01', 0.3);
    await peak.setCurrentTariffCost(0.3);
    // Only the dated cost appears in the history; the current cost is a property of its own,
    // checked below.
    expect(await peak.getTariffCostHistory()).toEqual({
      data: [{ date: '2025-03-01', value: 0.3 }],
    });
    await peak.stopRecording();
    expect(box.home.get('peak').properties).toMatchObject({
      isRecording: false,
      currentTariffCost: 0.3,
    });
    await peak.startRecording();
    expect(box.home.get('peak').properties['isRecording']).toBe(true);
  });
});
