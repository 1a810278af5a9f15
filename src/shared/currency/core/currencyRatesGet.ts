import { CURRENCY_STABLE } from './currencyConstants';

/** Ticker to its rate in the region's stable coin. */
export type CurrencyRates = Record<string, string | number>;

/** How much of `tickerOut` one `tickerIn` is worth; 0 when that isn't known. */
export function currencyRatesGet(
  rates: CurrencyRates | null | undefined,
  tickerIn: string | null | undefined,
  tickerOut: string = CURRENCY_STABLE,
): number {
  if (!rates || !tickerIn) return 0;
  if (tickerIn === tickerOut) return 1;
  const rateIn = Number(rates[tickerIn] ?? 0);
  if (tickerOut === CURRENCY_STABLE) return rateIn;
  const rateOut = Number(rates[tickerOut] ?? 0);
  return rateOut === 0 ? 0 : rateIn / rateOut;
}
