import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { useBalanceHidden } from '#/shared/currency/balance/useBalanceHidden';
import type { TradePosition } from '../../core/position/TradePosition';
import { tradePositionFigures } from '../../core/position/tradePositionFigures';

/** `tradePositionFigures` for a screen: what the user has and earns is masked while they hide it. */
export function useTradePositionFigures(position: TradePosition, market: MarketMeta) {
  const { maybeHide } = useBalanceHidden();
  const { margin, pnl, size, ...figures } = tradePositionFigures(position, market);
  return { ...figures, margin: maybeHide(margin), pnl: maybeHide(pnl), size: maybeHide(size) };
}
