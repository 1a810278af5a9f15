// A user's one quote: whether they may have it, and how it stands. Home asks for it.

import type { AccountKycStatus } from '#/features/kyc/core/AccountKycStatus';
import { apiErrorIsNotFound } from '#/shared/api/core/error/apiError';
import { httpRead } from '#/shared/api/core/http/httpRead';
import type { QueryConfig } from '#/shared/api/core/query/queryConfig';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryConfigRealtimeMake } from '#/shared/api/core/query/queryConfigRealtimeMake';
import { queryInvalidate } from '#/shared/api/core/query/queryInvalidate';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { eventLine, tradeLine } from '#/shared/api/core/socket/SocketLine';
import { kycStatusUpdateSub } from '#/shared/api/core/socketEvent/kycStatusUpdateSub';
import { SocketBackSimpleSubscription } from '#/shared/api/core/socketEvent/SocketBackSimpleSubscription';
import { socketBackSubscribe } from '#/shared/api/core/socketEvent/socketBack';
import { endAll } from '#/shared/other/core/endAll';
import { noop } from '#/shared/other/core/noop';
import type { RfqIneligibilityReason, RfqPaymentStatus, RfqQuoteStatus } from '../rfqEnums';

export const RFQ_PATH = '/v2/convert/rfq';

export type RfqEligibility = { eligible: boolean; reason?: RfqIneligibilityReason };

export type RfqQuote = {
  id: string;
  /** What is paid, in the fiat currency `from`; fees are part of it. */
  amount: string;
  from: string;
  to: string;
  receiveAmount: string;
  /** The price of one `to` in `from`. */
  rate: string;
  /** When the answer was made; 0 once it has lapsed. */
  secondsRemaining: number;
};

export type RfqActiveQuote = {
  /** The quote that can still be paid. */
  quote: RfqQuote | null;
  /** Null when the user has never had one. */
  lastQuoteStatus: RfqQuoteStatus | null;
  kycStatus: AccountKycStatus;
  /** Null when none has arrived; missing where the exchange doesn't tell. */
  payment?: RfqPaymentStatus | null;
};

/** The exchange answers so where the offer is switched off. */
export function rfqErrorIsFeatureDisabled(error: unknown): boolean {
  return apiErrorIsNotFound(error);
}

export function rfqEligibilityQuery() {
  return queryConfigMake({
    queryKey: queryKeyMake(rfqEligibilityQuery),
    queryFn: (context) => httpRead<RfqEligibility>(context, `${RFQ_PATH}/eligibility`),
  });
}

const rfqQuoteUpdateSub = new SocketBackSimpleSubscription('rfqQuoteUpdate');

function activeQuoteListen(subscription: SocketBackSimpleSubscription): () => void {
  const reload = () => void queryInvalidate(rfqActiveQuoteQuery());
  return socketBackSubscribe(subscription, {
    onConnect: ({ isFirst }) => {
      if (!isFirst) reload();
    },
    onMessage: reload,
    onCommit: noop,
  });
}

export function rfqActiveQuoteQuery(): QueryConfig<RfqActiveQuote> {
  return queryConfigRealtimeMake<RfqActiveQuote>({
    queryKey: queryKeyMake(rfqActiveQuoteQuery),
    fedBy: [eventLine, tradeLine],
    canAsk: true,
    queryFn: async (context) => {
      const data = await httpRead<RfqActiveQuote>(context, `${RFQ_PATH}/quote`);
      return { data, unsubscribe: noop };
    },
    subscribeFn: () => endAll([rfqQuoteUpdateSub, kycStatusUpdateSub].map(activeQuoteListen)),
  });
}

export async function rfqQuoteReload(): Promise<void> {
  await Promise.all([rfqActiveQuoteQuery(), rfqEligibilityQuery()].map(queryInvalidate));
}
