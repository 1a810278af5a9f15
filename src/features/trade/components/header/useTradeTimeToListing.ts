import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { dateFromSeconds } from '#/shared/time/date';
import type { Duration } from '#/shared/time/duration';
import { useDurationUntil } from '#/shared/time/useDurationUntil';

/** Time left until trading begins on the market; zero from then on. */
export function useTradeTimeToListing({ spottedAt }: Pick<MarketMeta, 'spottedAt'>): Duration {
  return useDurationUntil(dateFromSeconds(spottedAt));
}
