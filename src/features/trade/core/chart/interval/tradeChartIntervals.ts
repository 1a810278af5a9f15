import { MARKET_BTC_PERP } from '#/features/markets/core/market/marketConstants';
import {
  marketNameIsFutures,
  marketNamePerp,
  marketWithBaseStableCoin,
} from '#/features/markets/core/market/marketNames';
import { CURRENCY_BTC, CURRENCY_ETH } from '#/shared/currency/core/currencyConstants';

/** Shown where the user chose none. */
export const TRADE_INTERVAL_DEFAULT = '15';

/** Those that every market has. */
const INTERVALS = ['1', '5', '15', '30', '1h', '4h', '6h', '12h', '1D', '3D', '1W'];

/** The chart intervals of a market; only the liveliest markets have candles of seconds. */
export function tradeChartIntervals(market: string): string[] {
  const lively = [
    MARKET_BTC_PERP,
    marketNamePerp(CURRENCY_ETH),
    marketWithBaseStableCoin(CURRENCY_BTC),
    marketWithBaseStableCoin(CURRENCY_ETH),
  ];
  if (!lively.includes(market)) return INTERVALS;
  const seconds = marketNameIsFutures(market) ? ['1S', '10S', '30S'] : ['10S', '30S'];
  return [...seconds, ...INTERVALS];
}

const QUICK_MAX = 4;

/**
 * The quick intervals once one is added or removed, or nothing where that can't be. Shorter ones come
 * first, since a record has its whole-number keys first anyway.
 */
export function tradeQuickIntervalsTurn(quick: string[], interval: string): string[] | undefined {
  const turned = INTERVALS.filter((key) => quick.includes(key) !== (key === interval));
  const isChanged = turned.length !== quick.length;
  return isChanged && turned.length > 0 && turned.length <= QUICK_MAX ? turned : undefined;
}
