import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import {
  precisionToIncrement,
  tradeMarketPricePrecision,
} from '#/features/markets/core/market/tradePrecision';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import {
  type TradeOrderCache,
  TradeOrderCacheTag,
  tradeOrderCacheDataIterate,
} from '../openOrder/TradeOrderCache';
import { tradeOrderListQuery } from '../openOrder/tradeOrderListQuery';
import { Side } from '../Side';
import { AGGREGATION_DEFAULT } from './tradeAggregationOptions';
import type { TradeDepthCache } from './tradeDepthCache';
import { tradeDepthChartQuery } from './tradeDepthChartQuery';
import { type TradeOffers, tradeOffersMake } from './tradeOffers';
import { useAggregation } from './useAggregation';
import { useDepth } from './useDepth';

const READ_EVERY = 1000;

/** Stop orders that still wait for their price aren't in the book. */
function bookedSelect(cache: TradeOrderCache) {
  return cache.tag === TradeOrderCacheTag.List
    ? [...tradeOrderCacheDataIterate(cache.data)].filter(({ activated }) => activated !== 0)
    : [];
}

/**
 * What others bid or ask on a market at this moment. The live book may be grouped, since the server
 * streams one price step a market: then the exact prices are asked for.
 */
export function useTradeOffers<Selected = TradeOffers>(
  market: MarketMeta,
  /** Whose offers: buyers' or sellers'. */
  side: Side,
  {
    enabled = true,
    select,
  }: { enabled?: boolean; select?: (offers: TradeOffers) => Selected } = {},
): Selected | undefined {
  const { tradeMarketName } = market;
  const { data: orders = [] } = useQueryRealtime(tradeOrderListQuery({ market: tradeMarketName }), {
    enabled,
    select: bookedSelect,
  });
  const offersSelect = ({ asks, bids, limit }: TradeDepthCache) => {
    const { rows } = side === Side.Buy ? bids : asks;
    const own = orders.filter((order) => order.side === side);
    const offers = tradeOffersMake(rows, { limit, own });
    return select ? select(offers) : (offers as Selected);
  };
  const isGrouped = useAggregation(market).value !== AGGREGATION_DEFAULT;
  const live = useDepth(market, {
    enabled: enabled && !isGrouped,
    placeholderData: undefined,
    select: offersSelect,
  });
  const aggregation = precisionToIncrement(tradeMarketPricePrecision(market));
  const read = useQuery(tradeDepthChartQuery({ aggregation, market: tradeMarketName }), {
    enabled: enabled && isGrouped,
    refetchInterval: READ_EVERY,
    select: offersSelect,
    staleTime: 0,
  });
  return enabled ? (isGrouped ? read : live).data : undefined;
}
