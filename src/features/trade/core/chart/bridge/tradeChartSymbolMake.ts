/*
 * Describes a market to the chart page. What differs between markets is the price scale, the
 * smallest price step and the list of intervals; the rest is fixed.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { tradeMarketPricePrecision } from '#/features/markets/core/market/tradePrecision';
import { tradeChartIntervals } from '../interval/tradeChartIntervals';
import { tradeChartPriceMinMove } from '../interval/tradeChartResolution';
import type { TradeChartSymbol } from './TradeChartSymbol';

/** The answer to "get_symbol" for the chart's market, under the name that was asked for. */
export function tradeChartSymbolMake(market: MarketMeta, name: string): TradeChartSymbol {
  // A precision of 2 gives 100; a tick of 0.05 is then a `minmov` of 5, that is 5 / 100. Both
  // fields must come from this same scale.
  const pricescale = 10 ** tradeMarketPricePrecision(market);
  // The intervals follow from the name asked for, so seconds are offered only under the names that
  // `tradeChartIntervals` knows as lively.
  return {
    data_status: 'streaming',
    description: name,
    exchange: 'Korvex',
    format: 'price',
    full_name: name,
    has_daily: true,
    has_empty_bars: false,
    has_intraday: true,
    has_seconds: true,
    has_weekly_and_monthly: false,
    intraday_multipliers: ['1', '5', '15', '30', '60'],
    listed_exchange: '',
    minmov: tradeChartPriceMinMove(market, pricescale),
    name,
    pricescale,
    session: '24x7',
    supported_resolutions: tradeChartIntervals(name),
    ticker: name,
    timezone: 'Etc/UTC',
    type: 'crypto',
    volume_precision: 2,
  };
}
