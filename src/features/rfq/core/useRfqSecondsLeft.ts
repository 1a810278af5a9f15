import { durationToSeconds } from '#/shared/time/duration';
import { useDeviceTime } from '#/shared/time/useDeviceTime';
import type { RfqActiveQuote } from './api/rfqQuote';
import { rfqTimerRemaining } from './rfqTimer';

/** The whole seconds left of the quote that a query holds, renewed every second. */
export function useRfqSecondsLeft(query: { data?: RfqActiveQuote; dataUpdatedAt: number }): number {
  const quote = query.data?.quote;
  const now = useDeviceTime(quote ? query.dataUpdatedAt : undefined);
  return Math.round(rfqTimerRemaining(quote, query.dataUpdatedAt, durationToSeconds(now)));
}
