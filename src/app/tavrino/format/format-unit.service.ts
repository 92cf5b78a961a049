import { Injectable } from '@angular/core';
import { UserConventionsService } from './user-conventions.service';
import { METRIC_TRIGGER, VALUE_TYPE } from './value-type';

type Units<Unit> = Partial<Record<string, Unit>>;

const UNITS: Units<string> = {
  MONEY: '€',
  PERCENTAGE: '%',
  LIQUID_FLOW: 'l/s',
  LIQUID_VOLUME: 'm³',
  GAS_FLOW: 'm³/h',
  GAS_VOLUME: 'm³',
  CONCENTRATION: 'ppm',
  NOISE: 'db',
  ATMOSPHERIC_PRESSURE: 'mbar',
  RAIN_1H: 'mm/h',
  RAIN_24H: 'mm',
};

const { POWER, ENERGY, LUMINOSITY } = METRIC_TRIGGER;

/** Units that depend on the value's size, as the formatted number does. */
const SCALED_UNITS: Units<(value: number) => string> = {
  ENERGY_FLOW: (value) => (value > 0 && value <= POWER.KILO_FROM ? 'W' : 'kW'),
  ENERGY_VOLUME: (value) => (value > 0 && value <= ENERGY.KILO_FROM ? 'Wh' : 'kWh'),
  LUMINOSITY: (value) => (value > 0 && value < LUMINOSITY.TO_KLUX_FROM ? 'lux' : 'kLux'),
};

/** Units of charts, whose values aren't scaled. */
const MEASURE_UNITS: Units<string> = {
  ...UNITS,
  ENERGY_FLOW: 'W',
  ENERGY_VOLUME: 'Wh',
  LUMINOSITY: 'lux',
  TARIFF: 'kWh',
};

/** Returns the unit to show after a value. */
@Injectable({ providedIn: 'root' })
export class FormatUnitService {
  constructor(private readonly user: UserConventionsService) {}

  format(value: unknown, type?: string | null): string {
    return SCALED_UNITS[type ?? '']?.(Number(value)) ?? this.unit(type, UNITS);
  }

  /** The unit for a chart of this kind of measure. */
  formatMeasureUnit(type?: string | null): string {
    return this.unit(type, MEASURE_UNITS);
  }

  private unit(type: string | null | undefined, units: Units<string>): string {
    switch (type) {
      case VALUE_TYPE.SPEED:
        return this.user.speedUnit() ?? '';
      case VALUE_TYPE.TEMPERATURE:
        return this.user.temperatureUnit() ?? '';
      default:
        return units[type ?? ''] ?? '';
    }
  }
}
