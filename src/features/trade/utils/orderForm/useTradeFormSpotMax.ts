// Not used yet: for forms beside the trade screen that offer the most one can buy or sell.
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { balanceSpotQuery } from '#/shared/currency/balance/balanceSpotQuery';
import type { TradeFormSide } from '../../core/order/TradeFormSide';
import type { TradeOffers } from '../../core/orderBook/tradeOffers';
import { tradeFormDepthMaxGet, tradeFormSpotMaxGet } from './tradeFormMax';

/** The most that the user's balance trades at a price: a decimal text, "0" for nothing. */
export function useTradeFormSpotMax(order: {
  market: MarketMeta;
  price: string | undefined;
  side: TradeFormSide;
}): string {
  const { data: balances } = useQueryRealtime(balanceSpotQuery());
  return tradeFormSpotMaxGet({ balances, ...order });
}

/** The most that a market buy gets out of the asks. */
export function useTradeFormMaxByDepth(asks: TradeOffers | undefined, market: MarketMeta): string {
  const { data: balances } = useQueryRealtime(balanceSpotQuery());
  return tradeFormDepthMaxGet(balances, asks, market);
}
