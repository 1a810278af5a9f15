import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useStore } from '#/shared/designSystem';
import { durationToSeconds } from '#/shared/time/duration';
import { useDeviceTime } from '#/shared/time/useDeviceTime';
import { type RfqActiveQuote, rfqActiveQuoteQuery } from './api/rfqQuote';
import { rfqAttributionIsFresh } from './rfqAttributionIsFresh';
import { rfqTimerRemaining } from './rfqTimer';
import { rfqStore } from './store/rfqStore';

/**
 * The active quote for places that only mention the offer: it is read for those alone whom the
 * campaign has just brought. The offer's own screens run `rfqActiveQuoteQuery` for everybody.
 */
export function useRfqActiveQuote() {
  const isFresh = useStore(rfqStore, ({ capturedAt }) => rfqAttributionIsFresh(capturedAt));
  return useQueryRealtime(isFresh ? rfqActiveQuoteQuery() : queryConfigSkip(rfqActiveQuoteQuery));
}

/** The whole seconds left of the quote that a query holds, renewed every second. */
export function useRfqSecondsLeft(query: { data?: RfqActiveQuote; dataUpdatedAt: number }): number {
  const quote = query.data?.quote;
  const now = useDeviceTime(quote ? query.dataUpdatedAt : undefined);
  return Math.round(rfqTimerRemaining(quote, query.dataUpdatedAt, durationToSeconds(now)));
}
