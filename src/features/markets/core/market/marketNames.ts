/*
 * Builds market names from tickers and reads them back, with the ending _PERP as the one mark of
 * futures. The stable coin is read at each call, so marketConstantsDefine gets names with the coin
 * that holds when it runs.
 */
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import type { MarketMeta } from './MarketMeta';

const FUTURES_ENDING = '_PERP';

export function marketNameIsFutures(name: string): boolean {
  return name.endsWith(FUTURES_ENDING);
}

/** The twin of a currency's markets among the futures. */
export function marketNamePerp(ticker: string): string {
  return `${ticker}${FUTURES_ENDING}`;
}

export function marketPairNameText({
  isFutures,
  moneyTicker,
  stockTicker,
}: Pick<MarketMeta, 'isFutures' | 'moneyTicker' | 'stockTicker'>): string {
  // BTC against USDT reads "BTC/USDT" as a pair and just "BTC" as futures.
  return isFutures ? stockTicker : `${stockTicker}/${moneyTicker}`;
}

export function marketWithBaseStableCoin(ticker: string): string {
  return `${ticker}_${CURRENCY_STABLE}`;
}

export function tradeMarketWithBaseStableCoin(tradeTicker: string): string {
  return `${tradeTicker}_${CURRENCY_STABLE}`;
}
