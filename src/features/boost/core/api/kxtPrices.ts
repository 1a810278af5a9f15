/*
 * Builds the query for a market's price line: it asks the trade socket for the candles of the last
 * 24 hours, keeps the time and closing price of each, and repeats this every minute once the
 * market is known.
 */
import {
  type KlineResult,
  tradeSocketKlineGet,
} from '#/features/markets/core/market/tradeChartBarHistoryFetch';
import { apiScopeFromQuery } from '#/shared/api/core/http/apiScope';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { socketTradeExecute } from '#/shared/api/core/socketTrade/socketTradeExecute';
import { dateToSeconds, secondsToMilliseconds } from '#/shared/time/date';
import { timeGet } from '#/shared/time/timeGet';

export type KxtPricePoint = [milliseconds: number, price: number];

/**
 * One day is 86,400 seconds, and at 900 seconds a candle that makes about 96 points.
 */
const PERIOD_SECONDS = 24 * 60 * 60;
const CANDLE_SECONDS = 15 * 60;

/** The prices of the latest 24 hours; the market goes by its name on the trade socket. */
export function kxtPricesQuery(market: string | undefined) {
  return queryConfigMake({
    queryKey: queryKeyMake(kxtPricesQuery, { market }),
    queryFn: async (context) => {
      const to = dateToSeconds(await timeGet());
      // Both ends come from the one `to`, so the span is exactly a day. `market!` relies on
      // `enabled` below, which holds the query back while the market is undefined.
      const span = { from: to - PERIOD_SECONDS, interval: CANDLE_SECONDS, market: market!, to };
      const { kline } = await socketTradeExecute<KlineResult>(tradeSocketKlineGet(span), {
        scope: apiScopeFromQuery(context),
      });
      // Picks the first and third entries of the candle; the unary plus turns the price into a
      // number.
      return kline.map(([time, , close]): KxtPricePoint => [secondsToMilliseconds(time), +close]);
    },
    enabled: market !== undefined,
    refetchInterval: 60_000,
  });
}
