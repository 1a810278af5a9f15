import { dateFromSeconds } from '#/shared/time/date';
import type { Duration } from '#/shared/time/duration';
import { useDurationUntil } from '#/shared/time/useDurationUntil';
import type { MarketMeta } from '../../core/market/MarketMeta';

/** Time left until trading begins on the market; zero from then on. */
export function useTradeTimeToListing({ spottedAt }: Pick<MarketMeta, 'spottedAt'>): Duration {
  return useDurationUntil(dateFromSeconds(spottedAt));
}
