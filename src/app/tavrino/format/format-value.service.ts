import { Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import dayjs from 'dayjs';
import { DATE_FORMAT } from '../../services-api/users/user-settings';
import { UserConventionsService } from './user-conventions.service';
import { METRIC_TRIGGER, VALUE_TYPE } from './value-type';

/** Shown for a missing or unreadable value. */
export const NO_VALUE = '--';

/** A text that replaces a value, such as the name of a radio station. */
export interface CustomLabel {
  id: unknown;
  label: string;
}

/** A rule for writing numbers. The first one whose condition is true applies. */
interface NumberRule {
  if?: (value: number) => boolean;
  decimals: number;
  divideBy?: number;
  truncate?: boolean;
}

const { POWER, ENERGY } = METRIC_TRIGGER;

const NUMBER_RULES: Partial<Record<string, NumberRule[]>> = {
  ENERGY_FLOW: [
    { if: (value) => value > 0 && value <= POWER.KILO_FROM, decimals: 0, truncate: true },
    { if: (value) => value > 0 && value <= 50000, decimals: 1, divideBy: 1000 },
    { decimals: 0, divideBy: 1000 },
  ],
  ENERGY_VOLUME: [
    { if: (value) => value > 0 && value <= ENERGY.KILO_FROM, decimals: 0, truncate: true },
    { if: (value) => value > 0 && value <= 10000, decimals: 1, divideBy: 1000, truncate: true },
    { if: (value) => value > 0 && value <= 50000, decimals: 1, divideBy: 1000 },
    { decimals: 0, divideBy: 1000 },
  ],
  GAS_VOLUME: [{ if: (value) => value <= 50, decimals: 1 }, { decimals: 0 }],
  GAS_FLOW: [{ decimals: 2 }],
  LIQUID_VOLUME: [
    { if: (value) => value < 1, decimals: 2 },
    { if: (value) => value <= 50, decimals: 1 },
    { decimals: 0 },
  ],
  LIQUID_FLOW: [{ decimals: 2 }],
  LUMINOSITY: [
    { if: (value) => value > 0 && value < 1000, decimals: 0 },
    { if: (value) => value > 0 && value < 10000, decimals: 2, divideBy: 1000 },
    { if: (value) => value > 0 && value < 100000, decimals: 1, divideBy: 1000 },
    { decimals: 0, divideBy: 1000 },
  ],
  MONEY: [
    { if: (value) => value < 50, decimals: 2 },
    { if: (value) => value < 100, decimals: 1 },
    { decimals: 0 },
  ],
  PERCENTAGE: [{ decimals: 0 }],
  CONCENTRATION: [{ decimals: 0 }],
  NOISE: [{ decimals: 3 }],
  ATMOSPHERIC_PRESSURE: [{ decimals: 3 }],
};

/** Clockwise from north; each name covers the sector around its direction. */
const WIND_DIRECTIONS = [
  'NORTH',
  'NORTH_NORTH_EAST',
  'NORTH_EAST',
  'EAST_NORTH_EAST',
  'EAST',
  'EAST_SOUTH_EAST',
  'SOUTH_EAST',
  'SOUTH_SOUTH_EAST',
  'SOUTH',
  'SOUTH_SOUTH_WEST',
  'SOUTH_WEST',
  'WEST_SOUTH_WEST',
  'WEST',
  'WEST_NORTH_WEST',
  'NORTH_WEST',
  'NORTH_NORTH_WEST',
];

/** ISO 8601 and RFC 2822. Date parsers accept far more, even texts such as "Scene 2". */
const FULL_DATES = [
  /^\d{4}([-/])(0[1-9]|1[0-2])\1(0[1-9]|[12]\d|3[01])([T ]\d\d:\d\d(:\d\d([.,]\d+)?)?(Z|[+-]\d\d:?\d\d)?)?$/,
  /^([A-Z][a-z]{2}, )?\d{1,2} [A-Z][a-z]{2} \d{4} \d\d:\d\d(:\d\d)? ([+-]\d{4}|[A-Z]{1,3})$/,
];

/** Formats the value of a device, sensor or measure, without its unit. */
@Injectable({ providedIn: 'root' })
export class FormatValueService {
  /** Cached, since creating them is slow. */
  private readonly numberFormats = new Map<string, Intl.NumberFormat>();

  constructor(
    private readonly user: UserConventionsService,
    private readonly translate: TranslateService,
  ) {}

  format(value: unknown, type?: string | null, customLabelMap?: CustomLabel[] | null): string {
    if (customLabelMap) {
      return String(customLabelMap.find(({ id }) => id === value)?.label ?? value ?? '');
    }
    if (!type && isDate(value)) return dayjs(value).format(this.user.dateFormat() || DATE_FORMAT);
    if (value === null || value === undefined) return NO_VALUE;
    if (!value && value !== 0 && type !== VALUE_TYPE.WIND_DIRECTION) return '0';
    switch (type) {
      case VALUE_TYPE.SPEED:
        return this.formatSpeedValue(value);
      case VALUE_TYPE.TEMPERATURE:
        return this.formatTemperatureValue(value);
      case VALUE_TYPE.WIND_DIRECTION:
        return this.formatWindDirectionValue(value);
    }
    const rules = NUMBER_RULES[type ?? ''];
    return rules ? this.writeNumber(Number(value), rules) : this.withDecimalSign(value);
  }

  /** Converts a value into the user's unit. The box sends wind speeds in m/s and temperatures in °C. */
  formatMeasureValue(value: unknown, type?: string | null): number {
    switch (type) {
      case VALUE_TYPE.SPEED:
        return toOneDecimal(Number(value) * (this.user.speedUnit() === 'km/h' ? 3.6 : 1));
      case VALUE_TYPE.TEMPERATURE: {
        const celsius = parseFloat(String(value));
        const isFahrenheit = this.user.temperatureUnit() === '°F';
        return toOneDecimal(isFahrenheit ? (celsius * 9) / 5 + 32 : celsius);
      }
      default:
        return Number(value);
    }
  }

  formatLocaleNumber(value: number): string {
    return this.writeNumber(value, [{ decimals: 3 }]);
  }

  /** Joins two numbers by a dash, or by an ellipsis where a dash would look like a minus sign. */
  formatRange(low: number, high: number): string {
    const dash = low < 0 ? ' … ' : ' - ';
    return [low, high].map((value) => this.formatLocaleNumber(value)).join(dash);
  }

  formatSpeedValue(value: unknown): string {
    return this.withDecimalSign(this.formatMeasureValue(value, 'SPEED'));
  }

  formatTemperatureValue(value: unknown): string {
    return this.withDecimalSign(this.formatMeasureValue(value, 'TEMPERATURE'));
  }

  formatWindDirectionValue(value: unknown): string {
    const degrees = Number(value);
    if (!(degrees >= 0 && degrees < 360)) return NO_VALUE;
    const direction = WIND_DIRECTIONS[Math.floor((degrees + 11.25) / 22.5) % 16];
    return this.translate.instant(`WEATHER_STATION.WIND_DIRECTION.${direction}`) as string;
  }

  /** Keeps all decimals and adds no thousands separators. Texts other than numbers stay unchanged. */
  private withDecimalSign(value: unknown): string {
    if (Number.isNaN(value)) return NO_VALUE;
    const text = String(value);
    return /^-?\d+\.\d+$/.test(text) ? text.replace('.', this.user.decimalSign()) : text;
  }

  private writeNumber(value: number, rules: NumberRule[]): string {
    if (isNaN(value)) return NO_VALUE;
    const rule = rules.find((rule) => rule.if?.(value) ?? true)!;
    return this.numberFormat(rule).format(value / (rule.divideBy ?? 1));
  }

  private numberFormat({ decimals, truncate }: NumberRule): Intl.NumberFormat {
    const language = this.user.language();
    const key = `${language} ${decimals} ${truncate}`;
    let format = this.numberFormats.get(key);
    if (!format) {
      format = new Intl.NumberFormat(language, {
        maximumFractionDigits: decimals,
        roundingMode: truncate ? 'trunc' : 'halfExpand',
        signDisplay: 'negative',
        useGrouping: 'always',
      });
      this.numberFormats.set(key, format);
    }
    return format;
  }
}

/** Numbers are milliseconds since 1970. */
function isDate(value: unknown): value is number | string {
  return typeof value === 'string'
    ? FULL_DATES.some((form) => form.test(value))
    : typeof value === 'number' && !isNaN(value);
}

/** Adding 0 turns −0 into 0, which is shown without a sign. */
const toOneDecimal = (value: number) => Math.round(value * 10) / 10 + 0;
