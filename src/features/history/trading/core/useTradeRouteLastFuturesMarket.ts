import { marketListQuery } from '#/features/trade/core/market/api/marketListQuery';
import { tradeRouteLastFuturesMarket } from '#/features/trade/core/route/tradeRouteInitial';
import { useQuery } from '#/shared/api/core/query/useQuery';

/** The futures market that the user traded on last, by its name. */
export function useTradeRouteLastFuturesMarket(): string {
  return tradeRouteLastFuturesMarket(useQuery(marketListQuery()).data);
}
