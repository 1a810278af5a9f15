/*
 * Narrows the shared list of positions to those of one market, by way of the list hook's own
 * select option.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import type { TradePosition } from '../position/TradePosition';
import {
  type TradePositionListOptions,
  useTradePositionList,
} from '../position/useTradePositionList';

/** The open positions on a market; null without a market. */
export function useTradePositionListByMarket(
  market: Pick<MarketMeta, 'tradeMarketName'> | null | undefined,
  options?: Omit<TradePositionListOptions<TradePosition[] | null>, 'select'>,
) {
  const name = market?.tradeMarketName;
  return useTradePositionList<TradePosition[] | null>({
    ...options,
    // Stands after the spread, so the caller's options can't replace it. A market without
    // positions gives an empty array, not null.
    select: (positions) =>
      name ? [...positions.values()].filter((position) => position.market === name) : null,
  });
}
