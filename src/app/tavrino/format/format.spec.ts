/*
 * Checks the formatting services and pipes against tables of inputs and expected texts. A single
 * settings subject plays the part of the stored user: `choose` pushes settings into it, and the
 * services, fetched anew from `TestBed` before each test, take units, decimal sign, language and
 * date format from there. A test calls `choose` before it formats, or again halfway to see a
 * result change. Pipes are built by hand, except in the last test, which renders them in a
 * template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { UserItemData, UserSettings } from '../../services-api/users/user-settings';
import { UserService } from '../../services-api/users/user.service';
import { CurrenciesService } from './currencies.service';
import {
  CurrencyMode,
  FormatCurrencyPipe,
  FormatUnitPipe,
  FormatValuePipe,
  SplitDecimalPipe,
} from './format-pipes';
import { FormatUnitService } from './format-unit.service';
import { FormatValueService } from './format-value.service';
import { UserConventionsService } from './user-conventions.service';

describe('Formatting', () => {
  // Shared by all tests in this block, so a choice made in one would leak into the next without
  // the reset in `beforeEach`.
  const settings = new BehaviorSubject<UserSettings | null>(null);
  let values: FormatValueService;
  let units: FormatUnitService;

  beforeEach(() => {
    choose({ temperatureUnit: '°C', speedUnit: 'km/h', dateFormat: 'DD.MM.YYYY' });
    const getCurrentUser = () => new BehaviorSubject({ settings });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService({ lang: 'en' }),
        { provide: UserService, useValue: { getCurrentUser } },
      ],
    });
    // Only these three directions have a text, so rows about the compass must land on one of them.
    TestBed.inject(TranslateService).setTranslation('en', {
      WEATHER_STATION: {
        WIND_DIRECTION: { NORTH: 'N', NORTH_NORTH_EAST: 'NNE', NORTH_NORTH_WEST: 'NNW' },
      },
    });
    values = TestBed.inject(FormatValueService);
    units = TestBed.inject(FormatUnitService);
  });

  // Replaces the settings as a whole: a unit or date format that is left out becomes undefined
  // instead of keeping its former value.
  function choose(itemData: UserItemData, computedLanguage = 'EN'): void {
    settings.next({ username: 'anna', computedLanguage, itemData });
  }

  it.each([
    // absent and zero
    [null, 'MONEY', '--'],
    [undefined, undefined, '--'],
    [0, 'MONEY', '0'],
    ['0', 'MONEY', '0'],
    ['', 'TEMPERATURE', '0'],
    ['--', 'ENERGY_FLOW', '--'],
    ['unknown', 'MONEY', '--'],
    // kinds that aren't numbers of a known size
    [12.345, 'RAIN_1H', '12.345'],
    ['Scene 2', undefined, 'Scene 2'],
    ['2021-13-45', undefined, '2021-13-45'],
    ['2021-03-04', undefined, '04.03.2021'],
    ['2021/03/04', undefined, '04.03.2021'],
    ['2021-03-04T12:00:00Z', undefined, '04.03.2021'],
    ['Thu, 4 Mar 2021 12:00:00 +0000', undefined, '04.03.2021'],
    [Date.UTC(2021, 2, 4, 12), undefined, '04.03.2021'],
    // sizes
    [499.9, 'ENERGY_FLOW', '499'],
    [600, 'ENERGY_FLOW', '0.6'],
    [60000, 'ENERGY_FLOW', '60'],
    [-300, 'ENERGY_FLOW', '0'],
    [1000, 'ENERGY_VOLUME', '1,000'],
    [1150, 'ENERGY_VOLUME', '1.1'],
    [12345, 'ENERGY_VOLUME', '12.3'],
    [999.5, 'LUMINOSITY', '1,000'],
    [1234, 'LUMINOSITY', '1.23'],
    [123456, 'LUMINOSITY', '123'],
    [1.005, 'MONEY', '1.01'],
    [49.999, 'MONEY', '50'],
    [0.125, 'LIQUID_VOLUME', '0.13'],
    [1234.5, 'CONCENTRATION', '1,235'],
    [45.6789, 'NOISE', '45.679'],
    // the compass
    [0, 'WIND_DIRECTION', 'N'],
    [11.25, 'WIND_DIRECTION', 'NNE'],
    [348.74, 'WIND_DIRECTION', 'NNW'],
    [348.75, 'WIND_DIRECTION', 'N'],
    [360, 'WIND_DIRECTION', '--'],
    [-1, 'WIND_DIRECTION', '--'],
  ])('writes %j of kind %s as %s', (value, type, text) => {
    // 1150 Wh is above 1000, so it becomes 1.15 and is cut to 1.1, while 12345 Wh is rounded to
    // 12.3. -300 W fits no rule for positive values and ends as -0.3 without decimals, a zero
    // whose sign is dropped. For the compass, 348.75 + 11.25 fills 16 sectors of 22.5 degrees, and
    // 16 % 16 leads back to north.
    expect(values.format(value, type)).toBe(text);
  });

  it('shows a label in place of the value that it belongs to', () => {
    const labels = [{ id: 2, label: 'Jazz' }];
    // Ids are compared strictly, so the text '2' misses the label of the number 2 and is written
    // itself. With a list, even an empty one, null gives an empty text instead of dashes.
    expect(values.format(2, undefined, labels)).toBe('Jazz');
    expect(values.format('2', undefined, labels)).toBe('2');
    expect(values.format(null, undefined, [])).toBe('');
  });

  it.each([
    [21.5, 'TEMPERATURE', '21,5'],
    [0.4, 'RAIN_1H', '0,4'],
    ['-0.25', 'NUMBER', '-0,25'],
    ['12.5', undefined, '12,5'],
    [1013.25, 'ATMOSPHERIC_PRESSURE', '1.013,25'],
    ['v1.2.3', undefined, 'v1.2.3'],
  ])('writes %j of kind %s in German as %s', (value, type, text) => {
    choose({}, 'DE');
    expect(values.format(value, type)).toBe(text);
    // Without chosen units nothing is converted. For 'v1.2.3' both sides are NaN, which `toBe`
    // accepts as equal.
    expect(values.formatMeasureValue(value, type)).toBe(Number(value));
  });

  it.each([
    ['°C', 20.25, '20.3'],
    ['°C', -20.25, '-20.2'],
    ['°C', -0.04, '0'],
    ['°F', 21.5, '70.7'],
    ['°F', '22', '71.6'],
    ['°F', 0, '32'],
  ])('writes temperatures in %s: %s as %s', (temperatureUnit, celsius, text) => {
    choose({ temperatureUnit });
    // Halves round upwards: -20.25 becomes -202.5 tenths, then -202, hence -20.2, whereas 20.25
    // gives 20.3.
    expect(values.format(celsius, 'TEMPERATURE')).toBe(text);
    // `toBe` tells -0 from 0, so the row with -0.04 also proves that the converted number carries
    // no minus sign.
    expect(values.formatMeasureValue(celsius, 'TEMPERATURE')).toBe(Number(text));
    expect(units.format(celsius, 'TEMPERATURE')).toBe(temperatureUnit);
  });

  it('writes speeds in the unit of the user', () => {
    // 400 m/s times 3.6 is 1440, written without a thousands separator because speeds bypass the
    // number rules.
    expect(values.format(400, 'SPEED') + units.format(400, 'SPEED')).toBe('1440km/h');
    choose({ speedUnit: 'm/s' });
    expect(values.format(400, 'SPEED') + units.format(400, 'SPEED')).toBe('400m/s');
  });

  it.each([
    [500, 'ENERGY_FLOW', 'W'],
    [501, 'ENERGY_FLOW', 'kW'],
    [null, 'ENERGY_FLOW', 'kW'],
    [1000, 'ENERGY_VOLUME', 'Wh'],
    [1001, 'ENERGY_VOLUME', 'kWh'],
    [999, 'LUMINOSITY', 'lux'],
    [1000, 'LUMINOSITY', 'kLux'],
    [5, 'NUMBER', ''],
    [5, 'TARIFF', ''],
  ])('writes after %s of kind %s the unit "%s"', (value, type, unit) => {
    // Null counts as 0, and the small unit needs a value above 0, hence kW. The limit itself still
    // belongs to W and Wh, but already to kLux.
    expect(units.format(value, type)).toBe(unit);
  });

  it.each([
    [3, 8.5, '3 - 8.5'],
    [-7.5, -2, '-7.5 … -2'],
    [-2, 4, '-2 … 4'],
  ])('writes the range from %s to %s as %s', (low, high, text) => {
    // The lower number alone decides on the ellipsis.
    expect(values.formatRange(low, high)).toBe(text);
  });

  it('gives charts the unit of unscaled values', () => {
    const kinds = ['ENERGY_FLOW', 'TARIFF', 'TEMPERATURE', 'GAS_VOLUME', 'NUMBER'];
    expect(kinds.map((kind) => units.formatMeasureUnit(kind))).toEqual([
      'W',
      'kWh',
      '°C',
      'm³',
      '',
    ]);
  });

  it.each([
    [21.46, '21', '.5'],
    [21.96, '22', ''],
    ['21.5', '21', '.5'],
    [-2.25, '-2', '.2'],
    [-0.5, '-0', '.5'],
    [null, '--', '--'],
    ['--', '--', ''],
  ])('splits %s into %s and %s', (value, integer, decimals) => {
    const pipe = new SplitDecimalPipe(TestBed.inject(UserConventionsService));
    // 21.46 is rounded to 21.5 before it is split; 21.96 becomes 22 and has no decimals left. The
    // second call relies on part 1 being the default.
    expect([pipe.transform(value, 0), pipe.transform(value)]).toEqual([integer, decimals]);
  });

  it('splits what is written in the language of the user', () => {
    choose({}, 'FR');
    const pipe = new SplitDecimalPipe(TestBed.inject(UserConventionsService));
    const parts = (value: unknown) => [0, 1].map((part) => pipe.transform(value as string, part));
    // The comma in '21,5' must become a point before the text can be read as a number; 21.5 has
    // none to replace.
    expect([parts('21,5'), parts(21.5)]).toEqual(Array(2).fill(['21', ',5']));
  });

  it.each([
    ['EUR', undefined, '€'],
    ['GBP', CurrencyMode.TEXT, 'Livre'],
    ['CHF', CurrencyMode.SYMBOL, 'CHF'],
    [undefined, undefined, ''],
  ])('names the currency %s as %s: %s', (code, mode, text) => {
    expect(new FormatCurrencyPipe(new CurrenciesService()).transform(code, mode)).toBe(text);
  });

  it('redraws what is shown when the user chooses another unit or language', async () => {
    // With `OnPush` and no inputs, only the signals that the pipes read can cause a new check
    // here.
    @Component({
      imports: [FormatValuePipe, FormatUnitPipe],
      changeDetection: ChangeDetectionStrategy.OnPush,
      template: `{{ 20 | formatValue: 'TEMPERATURE' }}{{ 20 | formatUnit: 'TEMPERATURE' }}
        {{ 12.5 | formatValue: 'MONEY' }}`,
    })
    class TestComponent {}
    const fixture = TestBed.createComponent(TestComponent);
    await fixture.whenStable();
    expect(fixture.nativeElement.textContent).toBe('20°C 12.5');

    choose({ temperatureUnit: '°F' }, 'FR');
    await fixture.whenStable();
    // 20 °C is 20 * 9 / 5 + 32 = 68 °F, and the French decimal comma shows that the language took
    // effect too.
    expect(fixture.nativeElement.textContent).toBe('68°F 12,5');
  });
});
