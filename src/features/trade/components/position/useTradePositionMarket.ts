import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { marketMetaGuess } from '#/features/markets/core/market/marketMetaGuess';
import type { TradePosition } from '../../core/position/TradePosition';
import { useMarketMetaTrade } from '../../core/position/useMarketMetaTrade';

/** The market of a position; guessed from its name until the record is there. */
export function useTradePositionMarket({ market }: Pick<TradePosition, 'market'>): MarketMeta {
  const { data } = useMarketMetaTrade(market);
  return data ?? marketMetaGuess(market);
}
