import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { MarketState } from '#/shared/api/core/enums/marketEnums';

/** A market that names no state is. */
export function marketIsActive(market: MarketMeta | undefined): boolean {
  return (market?.state ?? MarketState.Active) === MarketState.Active;
}
