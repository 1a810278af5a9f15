import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { MarketState } from '#/shared/api/core/enums/marketEnums';

const CLOSED: readonly MarketState[] = [MarketState.Deleted, MarketState.Disabled];

/** A market that names no state is, and so is one whose state nobody knows. */
export function marketIsActive(market: MarketMeta | undefined): boolean {
  return !market?.state || !CLOSED.includes(market.state);
}
