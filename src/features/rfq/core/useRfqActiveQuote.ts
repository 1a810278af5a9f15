import { queryConfigSkip } from '#/shared/api/core/query/queryConfigSkip';
import { useQueryRealtime } from '#/shared/api/core/query/useQueryRealtime';
import { useStore } from '#/shared/designSystem';
import { rfqActiveQuoteQuery } from './api/rfqQuote';
import { rfqAttributionIsFresh } from './rfqAttributionIsFresh';
import { rfqStore } from './store/rfqStore';

/**
 * The active quote for places that only mention the offer: it is read for those alone whom the
 * campaign has just brought. The offer's own screens run `rfqActiveQuoteQuery` for everybody.
 */
export function useRfqActiveQuote() {
  const isFresh = useStore(rfqStore, ({ capturedAt }) => rfqAttributionIsFresh(capturedAt));
  return useQueryRealtime(isFresh ? rfqActiveQuoteQuery() : queryConfigSkip(rfqActiveQuoteQuery));
}
