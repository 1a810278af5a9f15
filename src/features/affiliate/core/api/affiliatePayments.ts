/*
 * Reads the affiliate's payments in pages of twenty. Each record has one total in the stable coin
 * and, where told, the transactions that make it up, one for each currency and each with its own
 * status.
 */
import { PAGED } from '#/shared/api/core/query/page';
import { queryConfigInfiniteMake } from '#/shared/api/core/query/queryConfigInfiniteMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import type { AffiliateTransactionStatus } from '../affiliateEnums';
import { affiliatePageGet } from './affiliateRequest';

/** What a payment brought in one currency. */
export type AffiliateTransaction = {
  externalId: string;
  currency: string;
  amount?: string;
  status: AffiliateTransactionStatus;
  /** Seconds. */
  createdAt: number;
};

export type AffiliatePaymentRecord = {
  id: string;
  /** In the stable coin. */
  total: string;
  /** Seconds. */
  createdAt: number;
  /**
   * May be missing, so a reader has to cope with a total that has no breakdown.
   */
  transactions?: AffiliateTransaction[];
};

export function affiliatePaymentsQuery() {
  return queryConfigInfiniteMake({
    queryKey: queryKeyMake(affiliatePaymentsQuery),
    queryFn: (context) =>
      affiliatePageGet<AffiliatePaymentRecord>(context, '/payments', { limit: 20 }),
    ...PAGED,
  });
}
