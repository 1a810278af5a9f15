// How a user's quote is made and given up.

import { httpExecute } from '#/shared/api/core/http/httpExecute';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { RfqCampaignParams } from '../store/rfqStore';
import { RFQ_PATH, rfqActiveQuoteQuery, rfqEligibilityQuery } from './rfqQuote';

/**
 * `RfqIntent.createdAt` is kept in whole seconds as well, so a guest's saved time fits
 * `frontQuoteCreatedAt` without conversion.
 */
type RfqQuoteCreateBody = {
  amount: string;
  campaignParams?: RfqCampaignParams;
  from: string;
  to: string;
  /** With `rate`: when a guest saw that rate, in seconds since 1970. */
  frontQuoteCreatedAt?: number;
  rate?: string;
};

/**
 * A new quote makes two answers outdated: the active quote, and the eligibility, which can be
 * refused with `AlreadyHasQuote`. Both are therefore listed under `changes`.
 */
export function rfqQuoteCreateMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(rfqQuoteCreateMutation),
    mutationFn: (body: RfqQuoteCreateBody) => httpPost(`${RFQ_PATH}/quote`, body),
    changes: [rfqActiveQuoteQuery, rfqEligibilityQuery],
    changesAwaited: true,
  });
}

export function rfqQuoteCancelMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(rfqQuoteCancelMutation),
    // The request names no quote: a user has one at most, so the path alone says which is meant.
    mutationFn: () => httpExecute({ method: 'DELETE', url: { path: `${RFQ_PATH}/quote` } }),
    changes: [rfqActiveQuoteQuery, rfqEligibilityQuery],
    changesAwaited: true,
  });
}
