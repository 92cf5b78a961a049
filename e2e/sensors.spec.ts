/*
 * Drives the sensor widgets, their detail pages and the station's layout in a real page, while the
 * state behind them is changed from the test. Input goes in two ways: app.change alters a device
 * or service and the page has to follow, or hand taps a control and the operations recorded for
 * the device are compared. Page content arrives late, so most checks poll or wait for an element
 * instead of reading once. Cases within a test build on one another, because the changed state
 * stays in place until something changes it again.
 */
import { PHONE, PHONE_AND_TABLET } from './app';
import { scrollToWidget } from './locators';
import { testApp } from './test-app';

const STATION = 'fim:device:garden.weather-station';
const GREENHOUSE = 'fim:device:garden.greenhouse';
const SHADING = 'fim:device:garden.sun-protection';
const RAIN = 'fim:device:garden.rain';
const SMOKE = 'fim:device:ground-floor.kitchen.kitchen-smoke-detector';
const WINDOW = 'fim:device:basement.workshop.workshop-window';

describe('sensors and the weather', () => {
  const app = testApp();

  it.each(PHONE_AND_TABLET)('their widgets follow the box (%s)', async (_, size) => {
    const { page, hand } = await app.visit(size);
    // The locator is looked up anew at each use, so it stays valid however often the widget
    // redraws.
    const forecast = page.locator('tn-weather-forecast-widget');
    await expect
      .poll(() => page.locator('tn-clock-widget time').textContent())
      .toMatch(/^\d\d:\d\d$/);
    await forecast.getByRole('img', { name: 'Rain' }).waitFor();
    // The day is read before the change and spread into its replacement, so the fields that are
    // not overridden keep the values the widget already showed.
    const days = app.home.get('fim:weatherforecast:service').properties[
      'dailyForecast'
    ] as object[];
    // One day is left, so Tomorrow has nothing to show and must become --. The day's own values
    // cover a tie (-3.25 is expected as -3.2), a whole number that gains a decimal (21 becomes
    // 21.0) and a null, which gives -- and not 0.
    app.change('fim:weatherforecast:service', {
      dailyForecast: [
        { ...days[0], dayTemperature: -3.25, maxTemperature: 21, minTemperature: null },
      ],
    });
    await expect
      .poll(async () => (await forecast.textContent())?.replace(/\s/g, ''))
      .toBe('Today-3.2°C21.0°C/--°CTomorrow--');

    const settings = 'fim:users:settings:ana';
    const { itemData } = app.home.get(settings).properties;
    // itemData is written as a whole, hence the spread: without it the user's other settings would
    // be lost. The maximum of 21 °C then reads 21 × 1.8 + 32 = 69.8 °F.
    app.change(settings, { itemData: { ...(itemData as object), temperatureUnit: '°F' } });
    await forecast.getByText('69.8°F').waitFor();
    // Celsius has to be back before the station is checked below, which expects 21.5°C.
    app.change(settings, { itemData });

    await scrollToWidget(page, 'tn-weather-automatism-widget');
    // Four flags are raised but two lines are expected, so the list also proves that the other
    // flags add no text of their own.
    app.change(SMOKE, {
      isAlertRaised: true,
      isHeartBeatAlertRaised: true,
      isLifeTimeAlertRaised: true,
      isSmokeAlertRaised: true,
    });
    await expect
      .poll(() => page.locator('sm-smoke-widget p').allTextContents())
      .toEqual(['Smoke detected', 'Battery is running out']);

    const label = () => page.locator('ss-binary-widget p').textContent();
    expect(await label()).toBe('Closed');
    app.change(WINDOW, { booleanState: true });
    await expect.poll(label).toBe('Open');
    // Null means that the state is not known. It must not fall back to Closed, as a plain truth
    // test on booleanState would make it.
    app.change(WINDOW, { booleanState: null });
    await expect.poll(label).toBe('--');

    app.change(RAIN, { isRaining: true });
    await page.locator('ss-sensor-rain-widget .tn-icon-sensors-rain').waitFor();
    app.change(STATION, { outsideTemperature: 21.5 });
    await page.locator('ss-weather-station-widget').getByText('21.5°C').waitFor();

    // While the fronts differ, the tile opens a menu; once they have the same state, it switches them all
    const shading = page.locator('tn-weather-automatism-widget');
    await shading.scrollIntoViewIfNeeded();
    await hand.tap(shading.getByRole('button', { name: 'Somebody is at home' }));
    await hand.tap(shading.getByRole('button', { name: 'Sun protection' }));
    await hand.tap(page.getByRole('button', { name: 'All façades on' }));
    // The menu has to be gone before the next tap, which would otherwise meet the menu and not the
    // tile.
    await page.locator('wa-weather-automatisms-context-menu').waitFor({ state: 'detached' });
    await hand.tap(shading.getByRole('button', { name: 'Sun protection' }));
    await expect
      .poll(() => app.operations(SHADING))
      .toEqual([['activateAbsence'], ['activateAllShadingFronts'], ['deactivateAllShadingFronts']]);
  });

  it.each(PHONE_AND_TABLET)('their pages lead to charts and fronts (%s)', async (_, size) => {
    const { page, hand, go } = await app.visit(size, { address: app.deviceAddress(STATION) });
    const readings = page.locator('tn-generic-sensor-device');
    // count() does not wait for anything, so it is polled until the whole list is there.
    await expect.poll(() => readings.count()).toBe(11);
    await hand.tap(readings.filter({ hasText: 'Rain, last hour' }));
    await page.getByText('keeps no history of this reading').waitFor();
    await hand.tap(readings.filter({ hasText: 'Rain, 24 hours' }));
    await expect
      .poll(() => page.url())
      .toMatch(/device-measures.*weather-station.*garden.*station-rain/);

    await go(app.deviceAddress(GREENHOUSE));
    await hand.tap(page.getByRole('button', { name: 'History' }));
    await expect.poll(() => page.url()).toMatch(/device-measures.*measure:greenhouse/);

    await go(app.deviceAddress(SHADING));
    // The disc in its partial state switches all fronts on, which is the first operation in the
    // list compared below.
    await hand.tap(page.locator('wa-weather-automatisms-detail .tn-disc.buttonOn_Partially'));
    await page.getByText('Shading is on for all façades').waitFor();
    await hand.tap(page.getByRole('button', { name: 'Façades' }));
    await hand.tap(page.getByRole('switch', { name: 'East' }));
    await page.getByRole('switch', { name: 'East Disabled' }).waitFor();
    // A name given as a string matches part of the accessible name, so 'East' still finds the
    // switch while it is called 'East Disabled'. Both taps must carry the same front number, 2.
    await hand.tap(page.getByRole('switch', { name: 'East' }));
    await expect
      .poll(() => app.operations(SHADING))
      .toEqual([
        ['activateAllShadingFronts'],
        ['deactivateShadingFront', 2],
        ['activateShadingFront', 2],
      ]);

    // The list of fronts is replaced by a single one without a status, which must read as unknown
    // and not as disabled.
    app.change(SHADING, { shadingFronts: [{ name: 'East', status: null }] });
    await page.getByRole('switch', { name: 'East State unknown' }).waitFor();
  });

  it('a station whose measures could not be read shows its readings after a reconnection', async () => {
    const { page, go } = await app.visit(PHONE, { address: app.deviceAddress(RAIN) });
    await page.getByText('No rain').first().waitFor();
    app.change(RAIN, { isRaining: null });
    await page.locator('tn-generic-sensor-details .unknown').waitFor();
    expect(await page.locator('tn-generic-sensor-details').textContent()).not.toContain('raining');

    app.allow(/^500 /);
    app.demo.faults.add({ path: 'deviceUid', status: 500 });
    await go(app.deviceAddress(STATION));
    // The failure may be told by a toast or an alert. A message containing 'isn’t known' does not
    // count, so the wait goes on until another one appears.
    await page
      .locator('ion-toast, ion-alert')
      .filter({ hasNotText: 'isn’t known' })
      .first()
      .waitFor();
    expect(await page.locator('tn-generic-sensor-device').count()).toBe(0);
    // The fault is lifted before the sockets drop, or reading the measures again would fail as
    // before. The page is neither reloaded nor left, so the 11 readings can come from the
    // reconnection alone.
    app.demo.faults.clear();
    app.demo.boxes[0].dropSockets();
    await expect.poll(() => page.locator('tn-generic-sensor-device').count()).toBe(11);
  });

  it.each([
    ['small tablet', 'desktop', { width: 1024, height: 600 }],
    ['phone held sideways', 'phone', { width: 844, height: 390 }],
  ] as const)('all values of a station fit on a %s', async (_, as, size) => {
    const { page } = await app.visit(size, { as, address: app.deviceAddress(STATION) });
    const last = page.locator('ws-weather-station-readings button').last();
    await last.waitFor();
    // boundingBox is measured from the top of the viewport, so y + height is the lower edge of the
    // last value. On the sideways phone it must stay below 390 without any scrolling; a value that
    // merely exists further down fails.
    const { y, height } = (await last.boundingBox())!;
    expect(y + height).toBeLessThan(size.height);
  });
});
