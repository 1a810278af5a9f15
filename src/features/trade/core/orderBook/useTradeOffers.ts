import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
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
import { tradeDepthNowQuery } from './tradeDepthNowQuery';
import { type TradeOffers, tradeOffersMake } from './tradeOffers';
import { useAggregation } from './useAggregation';
import { useDepth } from './useDepth';

/** Stop orders that still wait for their price aren't in the book. */
function bookedSelect(cache: TradeOrderCache) {
  return cache.tag === TradeOrderCacheTag.List
    ? [...tradeOrderCacheDataIterate(cache.data)].filter(({ activated }) => activated !== 0)
    : [];
}

type Book = { enabled: boolean; market: MarketMeta; side: Side };

/** Takes one side of a market's book without the user's own orders. */
function useOffersRead({ enabled, market, side }: Book): (book: TradeDepthCache) => TradeOffers {
  const { data: orders = [] } = useQueryRealtime(
    tradeOrderListQuery({ market: market.tradeMarketName }),
    { enabled, select: bookedSelect },
  );
  return ({ asks, bids, limit }) => {
    const { rows } = side === Side.Buy ? bids : asks;
    return tradeOffersMake(rows, { limit, own: orders.filter((order) => order.side === side) });
  };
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
  const offersRead = useOffersRead({ enabled, market, side });
  const offersSelect = (book: TradeDepthCache) => {
    const offers = offersRead(book);
    return select ? select(offers) : (offers as Selected);
  };
  const isGrouped = useAggregation(market).value !== AGGREGATION_DEFAULT;
  const live = useDepth(market, {
    enabled: enabled && !isGrouped,
    placeholderData: undefined,
    select: offersSelect,
  });
  const read = useQuery(tradeDepthNowQuery(market), {
    enabled: enabled && isGrouped,
    select: ({ book }) => book && offersSelect(book),
  });
  return enabled ? (isGrouped ? read : live).data : undefined;
}

/**
 * The same for whoever is about to agree to a figure. The live book stands still when its connection has
 * died, so these are asked for, over and over. Where they can't be seen, as much as anybody wants counts as
 * offered at the last price: `isGuess`.
 */
export function useTradeOffersNow(
  market: MarketMeta,
  side: Side,
): { isGuess: boolean; offers: TradeOffers | undefined } {
  const offersRead = useOffersRead({ enabled: true, market, side });
  const { data, isError } = useQuery(tradeDepthNowQuery(market));
  const { book, lastPrice } = (!isError && data) || {};
  const guess: TradeOffers | undefined = lastPrice ? [[lastPrice, 'Infinity']] : undefined;
  return { isGuess: guess !== undefined, offers: book ? offersRead(book) : guess };
}
