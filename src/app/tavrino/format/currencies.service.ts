import { Injectable } from '@angular/core';

/** Names of the currencies that a box can use. Others are shown by their code. */
@Injectable({ providedIn: 'root' })
export class CurrenciesService {
  readonly CURRENCIES = [
    { code: 'USD', symbol: '$', name: 'Dollar' },
    { code: 'EUR', symbol: '€', name: 'Euro' },
    { code: 'GBP', symbol: '£', name: 'Livre' },
  ];

  getSymbolFromCurrencyCode(currencyCode: string | null | undefined): string {
    return this.find(currencyCode)?.symbol ?? currencyCode ?? '';
  }

  getCurrencyNameFromCurrencyCode(currencyCode: string | null | undefined): string {
    return this.find(currencyCode)?.name ?? currencyCode ?? '';
  }

  private find(currencyCode: string | null | undefined) {
    return this.CURRENCIES.find(({ code }) => code === currencyCode);
  }
}
