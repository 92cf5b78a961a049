import { Pipe, PipeTransform } from '@angular/core';
import { words } from '../../services-api/items/words';
import { CurrenciesService } from './currencies.service';
import { FormatUnitService } from './format-unit.service';
import { CustomLabel, FormatValueService, NO_VALUE } from './format-value.service';
import { UserConventionsService } from './user-conventions.service';

/** Impure, as its result changes with the user's units, date format and language. */
@Pipe({ name: 'formatValue', pure: false })
export class FormatValuePipe implements PipeTransform {
  constructor(private readonly values: FormatValueService) {}

  transform(value: unknown, type?: string | null, customLabelMap?: CustomLabel[] | null): string {
    return this.values.format(value, type, customLabelMap);
  }
}

/** Needs the same value as `formatValue`, since large values are shown in kW instead of W. */
@Pipe({ name: 'formatUnit', pure: false })
export class FormatUnitPipe implements PipeTransform {
  constructor(private readonly units: FormatUnitService) {}

  transform(value: unknown, type?: string | null): string {
    return this.units.format(value, type);
  }
}

export const CurrencyMode = words('SYMBOL', 'TEXT');
export type CurrencyMode = keyof typeof CurrencyMode;

@Pipe({ name: 'formatCurrency' })
export class FormatCurrencyPipe implements PipeTransform {
  constructor(private readonly currencies: CurrenciesService) {}

  transform(currencyCode: string | null | undefined, currencyMode?: CurrencyMode): string {
    return currencyMode === 'TEXT'
      ? this.currencies.getCurrencyNameFromCurrencyCode(currencyCode)
      : this.currencies.getSymbolFromCurrencyCode(currencyCode);
  }
}

/**
 * Splits a number, or its text in the user's language: part 0 is what stands before the decimal separator,
 * part 1 the separator with the decimals (empty for 21.0).
 */
@Pipe({ name: 'splitDecimal', pure: false })
export class SplitDecimalPipe implements PipeTransform {
  constructor(private readonly user: UserConventionsService) {}

  transform(
    value: number | string | null | undefined,
    returnPart = 1,
    precision = 1,
    roundNumber = true,
    decimalPrefix = this.user.decimalSign(),
  ): string {
    if (value === null || value === undefined) return NO_VALUE;
    const factor = 10 ** precision;
    const shifted = Number(String(value).replace(this.user.decimalSign(), '.')) * factor;
    if (isNaN(shifted)) return returnPart === 0 ? NO_VALUE : '';
    const rounded = (roundNumber ? Math.round(shifted) : Math.floor(shifted)) / factor;
    const [integer, decimals] = String(rounded).split('.');
    if (returnPart === 0) return integer;
    return decimals ? decimalPrefix + decimals : '';
  }
}
