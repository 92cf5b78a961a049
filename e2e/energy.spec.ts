/*
 * Checks charts, prices and settings of meters against figures worked out from the demo's own
 * history functions. `recorded` gives the entries up to now, `screenOf` bundles the taps and texts
 * of one chart, and `windows` counts the app's requests for history at a scale. Texts are read
 * from a chart that is not busy, so that a figure is not taken while data is loading. Several
 * tests change the box while the page is open and expect the page to follow without a reload.
 */
import { energyHistory, minMaxData } from '../demo/rules/histories';
import { PHONE, PHONE_AND_TABLET, TABLET, Visit } from './app';
import { testApp } from './test-app';

const METER = 'fim:device:basement.utility-room.electricity';
const MEASURE = 'fim:measure:electricity';
const chartAddress = (device: string, measure: string) =>
  `dashboard(detail:device-measures/${device}/fim:group:basement.utility-room/${measure})`;
/**
 * Groups digits as the English page does: 12345 becomes 12,345.
 */
const written = (value: number) => value.toLocaleString('en');

describe('energy and measures', () => {
  const app = testApp();
  // The second entry of a history request is its scale, so `windows('HOUR')` grows by one with
  // each request for hourly data.
  const windows = (scale: string) =>
    app.operations(MEASURE).filter(([, asked]) => asked === scale).length;

  /** The box's history up to now. */
  function recorded<T extends { date: string }>(
    history: (question: Parameters<typeof energyHistory>[0]) => T[],
    id: string,
    scale: string,
  ): T[] {
    const { timeZone } = app.home;
    // The Swedish locale writes a date as YYYY-MM-DD. The time zone is that of the box, because
    // near midnight its day can differ from that of the machine running the test.
    const [start, end] = [-8, 0].map((days) =>
      new Date(Date.now() + days * 86_400_000).toLocaleDateString('sv', { timeZone }),
    );
    const entries = history({ home: app.home, item: app.home.get(id), scale, start, end });
    // Leaves out entries dated later than now, so `at(-1)` is the period in progress.
    return entries.filter(({ date }) => Date.parse(date) < Date.now());
  }

  function screenOf({ page, hand }: Visit, frame = 'dmea-device-measures') {
    const screen = page.locator(frame).first();
    return {
      canvas: screen.locator('canvas'),
      // Returns a function, which a poll can call again and again. While the chart is busy the
      // selector matches nothing, so the read waits for the data.
      text: (part: string) => () =>
        screen.locator(`[aria-busy=false] .tooltip ${part}`).innerText(),
      tap: (name: string | RegExp) => hand.tap(page.getByRole('button', { name }).last()),
      choose: async (name: string) => {
        await hand.tap(page.getByRole('radio', { name }));
      },
    };
  }

  it.each(PHONE_AND_TABLET)(
    'follows a meter, charts its figures and pans into the past (%s)',
    async (_, size) => {
      const visit = await app.visit(size, { address: app.deviceAddress(METER) });
      const { page, hand } = visit;
      const { canvas, text, tap, choose } = screenOf(visit);
      const detail = page.locator('en-energy-counter-detail');
      await detail.getByText('Peak').waitFor();
      app.change(METER, { flow: 3400 });
      app.change(MEASURE, { dayCostTotalValue: 4.56 });
      app.change('fim:measure:power-contract', { currentTariff: 'fim:measure:tariff-off-peak' });
      // The flow of 3400 W has to appear as 3.4 kW. The `s` flag lets the dot cross the line
      // breaks between the parts.
      await expect.poll(() => detail.innerText()).toMatch(/3\.4\s*kW\s+Off-peak.*4\.56 €/s);

      await tap('History');
      // The larger the cost, the fewer decimals: 12.34 stays 12.34, 75.26 becomes 75.3 and 140.6
      // becomes 141.
      const decimals = (cost: number) => (cost < 50 ? 2 : cost < 100 ? 1 : 0);
      for (const inMoney of [false, true]) {
        for (const name of ['Year', 'Month', 'Week', 'Day', 'Hour']) {
          await tap(/^Scale/);
          await choose(name);
          const figure = () => {
            const { consumption, cost } = recorded(energyHistory, MEASURE, name.toUpperCase()).at(
              -1,
            )!;
            return inMoney
              ? `${cost!.toLocaleString('en', { maximumFractionDigits: decimals(cost!) })} €`
              : `${written(consumption)} Wh`;
          };
          await expect.poll(text('.tn-figure')).toBe(figure());
        }
        // The second round already runs in euros, so there is no unit left to switch to. The chart
        // is left at the Hour scale, which the panning below counts on.
        if (inMoney) break;
        await tap('Wh Energy');
        await choose('Euro');
      }

      // Zooming out and panning reach the oldest column
      await canvas.hover();
      // The key has to be down during the turns of the wheel, since it is what makes them zoom the
      // chart.
      await page.keyboard.down('Control');
      for (let turn = 0; turn < 35; turn++) await page.mouse.wheel(0, 100);
      await page.keyboard.up('Control');
      await hand.tap(await hand.pointOn(canvas, 0.2)); // there is a column here too
      // The column a fifth of the way in must be more than three days old, which proves that the
      // zoom has widened the span.
      await expect
        .poll(async () => Date.now() - Date.parse(await text('time')()))
        .toBeGreaterThan(3 * 86_400_000);
      const before = windows('HOUR');
      for (const more of [1, 2]) {
        for (let pan = 0; pan < 6; pan++) {
          // Stops dragging once the next request has gone out. A further drag could set off
          // another one and push the count past `before + more`.
          if (windows('HOUR') === before + more) break;
          await hand.drag(await hand.pointOn(canvas, 0.2), await hand.pointOn(canvas, 0.97));
        }
        const time = await text('time')();
        await expect.poll(() => windows('HOUR')).toBe(before + more);
        // New data for today arrives while the chart shows the past. It must neither cause another
        // request nor move the chosen time.
        app.change(MEASURE, { dayTotalValue: more });
        await page.waitForTimeout(800); // longer than the delay after which a pan requests more data
        expect([windows('HOUR'), await text('time')()]).toEqual([before + more, time]);
      }

      // After a reconnection the data is requested again, and the chart stays at the chosen time
      const [time, asked] = [await text('time')(), windows('HOUR')];
      app.demo.boxes[0].stopFor(1);
      // Reconnecting can take far longer than a normal poll allows, hence the 40 seconds.
      await expect.poll(() => windows('HOUR'), { timeout: 40_000 }).toBeGreaterThan(asked);
      // Gives the chart time to draw the new data, so that a jump away from the chosen time would
      // be seen.
      await page.waitForTimeout(500);
      expect(await text('time')()).toBe(time);
    },
  );

  it.each(PHONE_AND_TABLET)(
    'compares with last year and with other measures, and takes a price (%s)',
    async (_, size) => {
      // The name contains markup, and the legend checked below must show it as plain characters.
      app.change('fim:device:garden.greenhouse', { itemName: '<b>Glass</b>' });
      const visit = await app.visit(size, { address: chartAddress(METER, MEASURE) });
      const { page, hand } = visit;
      const { text, tap, choose } = screenOf(visit);
      const compare = async (type: string) => {
        await tap('Settings');
        await tap('Type of comparison');
        await choose(type);
      };
      await expect.poll(text('ul')).toMatch(/Peak.*Wh.*Off-peak.*Wh/s);
      await compare('Periods');
      await tap('1d Period');
      await choose('1 year');
      await page.getByRole('button', { name: '1y Period' }).waitFor();
      // Anchored at both ends: the legend may hold the comparison and nothing else.
      await expect.poll(text('ul')).toMatch(/^Comparison\s+[\d,]+ Wh$/);

      // A custom day stays the same when it is confirmed again
      for (const period of ['1y Period', '1d Period']) {
        // The first round turns the year into a custom day, which gives the button the name that
        // the second round looks for. Confirming once more must leave 1d and not lengthen the
        // period.
        await tap(period);
        await choose('Custom');
        await tap('Confirm');
      }
      await page.locator('dmea-device-measures-periods-custom').waitFor({ state: 'hidden' });
      await page.getByRole('button', { name: '1d Period' }).waitFor();

      await compare('Devices');
      await tap('Curves');
      for (const name of ['Water Consumption', 'Gas', 'Glass'])
        await hand.tap(page.getByRole('checkbox', { name }).first());
      await page.goBack();
      // The legend names Glass, Gas and Water, although they were ticked in the opposite order.
      await expect
        .poll(text('ul'))
        .toMatch(/^<b>Glass<\/b> - Temperature.*°C\s+Gas.*m³\s+Water.*m³$/s);

      // Both requests fail twice, so the tariffs and prices appear only if the app asks again.
      for (const path of ['measureType=TARIFF', 'getTariffCostHistory'])
        app.demo.faults.add({ path, status: 502, times: 2 });
      await tap('Settings');
      await tap('Tariffs and prices');
      await choose('Off-peak');
      // The first entry is not a number and must send nothing. The second has a decimal comma and
      // must reach the box as 0.31.
      for (const price of ['cheap', '0,31']) {
        await tap('Add a price');
        await hand.tap(page.locator('tn-datetime .field'));
        await tap('OK');
        await page.locator('tn-datetime dialog').waitFor({ state: 'hidden' });
        await page.getByRole('textbox', { name: 'Price' }).fill(price);
        await page.keyboard.press('Enter');
      }
      await page.getByText('0.31 €/kWh').waitFor();
      const prices = app
        .operations('fim:measure:tariff-off-peak')
        .filter(([name]) => name === 'setTariffCost');
      // The date is the one the picker offered, which depends on the day of the run, so only its
      // form is checked.
      expect(prices).toEqual([
        ['setTariffCost', expect.stringMatching(/^\d{4}-\d\d-\d\d$/), '0.31'],
      ]);
    },
  );

  it('shows the hours of the box and the units of the user, also after a restart', async () => {
    const GREENHOUSE = 'fim:measure:greenhouse';
    // Set before the visit, and different from the browser's Paris time, so that hours taken from
    // the wrong clock would show.
    app.home.timeZone = 'Asia/Tokyo';
    const address = chartAddress('fim:device:garden.greenhouse', GREENHOUSE);
    const visit = await app.visit(TABLET, { address, timezoneId: 'Europe/Paris' });
    const { canvas, text, tap, choose } = screenOf(visit);
    await tap(/^Scale/);
    await choose('Hour');
    await expect.poll(text('time')).toMatch(/:00$/);
    // Steps from the latest column to the one before it, which is why the expected entry is
    // `at(-2)`.
    await canvas.press('ArrowLeft');

    // Takes start and end from the app's own last request, so the expected values are computed
    // over the same window as the chart.
    const [, , start, end] = app.operations(GREENHOUSE).at(-1) as string[];
    const { date, minMax } = minMaxData({
      home: app.home,
      item: app.home.get(GREENHOUSE),
      scale: 'HOUR',
      start,
      end,
    })
      .filter(({ date }) => Date.parse(date) < Date.now())
      .at(-2)!;
    // Tokyo is nine hours ahead of UTC all year. For 20:00 UTC this gives 29 % 24 = 5, padded to
    // 05:00.
    await expect
      .poll(text('time'))
      .toContain(`${String((new Date(date).getUTCHours() + 9) % 24).padStart(2, '0')}:00`);
    expect(await text('.tn-figure')()).toBe(`${minMax.min || 0} - ${minMax.max || 0} °C`);

    const settings = app.home.get('fim:users:settings:ana');
    app.home.change(settings, {
      itemData: { ...(settings.properties['itemData'] as object), temperatureUnit: '°F' },
    });
    await expect.poll(text('.tn-figure')).toMatch(/°F$/);
    await canvas.press('ArrowLeft');
    // Rounds to one decimal: 20.3 °C is 68.54 °F and gives 68.5.
    const fahrenheit = (celsius: number) => Math.round(((celsius * 9) / 5 + 32) * 10) / 10;
    await expect
      .poll(text('.tn-figure'))
      .toBe(`${fahrenheit(minMax.min)} - ${fahrenheit(minMax.max)} °F`);

    // Waits for a new request after each outage, so the second one does not begin before the app
    // has recovered from the first.
    for (const outage of ['stopFor', 'restart'] as const) {
      const asked = app.operations(GREENHOUSE).length;
      app.demo.boxes[0][outage](1);
      await expect
        .poll(() => app.operations(GREENHOUSE).length, { timeout: 40_000 })
        .toBeGreaterThan(asked);
    }
    // Changing the scale after both outages shows that the chart still takes input and loads data.
    await tap(/^Scale/);
    await choose('Year');
    await expect.poll(text('time')).toMatch(/^\d{4}$/);
  });

  it('lets a finger scroll over a widget, pan it, zoom it and tap it', async () => {
    // The lower height leaves the list longer than the screen, so the swipe at the end has
    // something to scroll.
    const visit = await app.visit({ ...PHONE, height: 640 }, { address: 'my-energy' });
    const { page, hand } = visit;
    const { canvas, text, tap } = screenOf(visit, 'me-energy-list dmea-widget-chart');
    await tap(/widgets/i);
    const days = recorded(energyHistory, MEASURE, 'DAY');
    const figure = (day: number) => `${written(days.at(day)!.consumption)} Wh`;
    await expect.poll(text('.tn-figure')).toBe(figure(-1));
    await hand.tap(await hand.pointOn(canvas, 0.2));
    // A tap a fifth of the way in picks the seventh day from the end. `recorded` reaches back
    // eight days, far enough for this.
    await expect.poll(text('.tn-figure')).toBe(figure(-7));

    /** The date at the left edge. */
    const oldest = async () => {
      // The tooltip belongs to the chosen column, so each reading taps first. A poll of `oldest`
      // therefore taps again on each try.
      await hand.tap(await hand.pointOn(canvas, 0.2));
      return Date.parse(await text('time')());
    };
    const first = await oldest();
    // Dragging to the right brings in earlier days, and the pinch after it must show still earlier
    // ones.
    await hand.drag(await hand.pointOn(canvas, 0.3), await hand.pointOn(canvas, 0.9));
    await expect.poll(oldest).toBeLessThan(first);
    const panned = await oldest();
    await hand.pinch(canvas, 0.4);
    await expect.poll(oldest).toBeLessThan(panned);

    // A vertical swipe that begins on the chart has to scroll the list around it and not be kept
    // by the chart.
    await hand.swipe(canvas, 'up');
    await expect
      .poll(() => page.locator('me-energy-list .tn-scroll').evaluate((main) => main.scrollTop))
      .toBeGreaterThan(30);
  });

  it('prices gas by its volume, dates it as the user does, and shows a total of zero', async () => {
    app.change('fim:measure:gas', { subscriptionUid: 'fim:measure:power-contract' });
    // Peak has a reading of zero and Off-peak has none. The first must show as 0 kWh, the second
    // as two dashes.
    app.change(METER, { displayMode: 'ONLY_INDEX', indexMap: { peak: 0 } });
    const visit = await app.visit(PHONE, { address: app.deviceAddress(METER) });
    await expect
      .poll(() => visit.page.locator('en-energy-counter-total').innerText())
      .toMatch(/Total consumption:\s+0 kWh\s+Peak:\s+0 kWh\s+Off-peak:\s+--/);
    await visit.go(
      'dashboard(settings:device-measures-tariffs-and-costs/fim:device:basement.utility-room.gas)',
    );
    await screenOf(visit).choose('Off-peak');
    await visit.page.getByText('0.2 €/m³').waitFor();
    // Day first: this is 1 February, as the same date in the other format confirms below.
    await visit.page.getByText('01/02/2025').waitFor();
    const { itemData } = app.home.get('fim:users:settings:ana').properties;
    app.change('fim:users:settings:ana', {
      itemData: { ...(itemData as object), dateFormat: 'YYYY-MM-DD' },
    });
    await visit.page.getByText('2025-02-01').waitFor();
  });

  it('saves the top of the gauge on closing and on Back, and never an older one', async () => {
    const visit = await app.visit(PHONE, { address: app.deviceAddress(METER) });
    const { tap } = screenOf(visit);
    const field = visit.page.getByRole('spinbutton');
    const close = () =>
      visit.hand.tap(
        visit.page.locator('tn-device-counter-edit').getByRole('button', { name: 'Close' }),
      );
    // Opens the field, runs `meanwhile`, leaves by Close or by the given way, and waits until the
    // field is gone, so the next edit starts from a closed one.
    const edit = async (meanwhile: () => Promise<unknown>, leave = close) => {
      await tap('Settings');
      await tap('Top of the gauge');
      await field.waitFor();
      await meanwhile();
      await leave();
      await field.waitFor({ state: 'hidden' });
    };
    // Nothing is typed: the 6000 arrives from the box while the field is open. The field has to
    // take it over, or closing could save the older value.
    await edit(async () => {
      app.change(METER, { maximumDisplayedFlowValue: 6000 });
      await expect.poll(() => field.inputValue()).toBe('6000');
    });
    // The fraction is cut off, not rounded: 1500 is saved, not 1501.
    await edit(() => field.fill('1500.9'));
    await edit(async () => {
      await field.clear();
      // Typing 800.5 and deleting twice leaves 800, and the last key makes it 8000. The field must
      // not rewrite the text during the half-typed steps.
      for (const key of [...'800.5', 'Backspace', 'Backspace', '0']) await field.press(key);
      expect(await field.inputValue()).toBe('8000');
    });
    // Below the least value of 100, so it brings up the message and is missing from the writes
    // compared at the end.
    await edit(() => field.fill('50'));
    await visit.page.getByText('100 at least').waitFor();
    await edit(
      () => field.fill('900'),
      async () => {
        // The first Back has to save the 900 still in the field, which then shows as 0.9 kW. The
        // second Back makes sure that leaving further writes nothing more.
        await visit.page.goBack();
        await visit.page.getByText('0.9 kW').waitFor();
        await visit.page.goBack();
      },
    );
    expect(app.writes(METER).map(([, value]) => value)).toEqual([6000, 1500, 8000, 900]);
  });
});
