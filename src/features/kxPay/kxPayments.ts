import { recordFill } from '#/shared/api/core/answers/recordsWhole';
import { pathSegmentEncode } from '#/shared/api/core/contract/fillPath';
import { apiNullIfNotFound } from '#/shared/api/core/error/apiError';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { httpRead } from '#/shared/api/core/http/httpRead';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { queryConfigMake } from '#/shared/api/core/query/queryConfigMake';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { formatMoney } from '#/shared/localization/formatAmount';
import { DURATION_SECOND, DURATION_ZERO } from '#/shared/time/duration';

/** What a payee asks of the user. It is paid from the main balance. */
export type KxPayment = {
  id: string;
  payee?: string;
  ticker: string;
  amount: string;
  /** In seconds since 1970. */
  expiresAt?: number;
  status?: 'open' | 'paid' | 'expired';
};

const OPEN_POLL = 5 * DURATION_SECOND;

export function kxPayAmountFormat({
  amount,
  ticker,
}: Pick<KxPayment, 'amount' | 'ticker'>): string {
  return formatMoney(amount, ticker);
}

/** Why it can't be paid any more. Whatever else its state may be, only the exchange can refuse it. */
export function kxPayEnd({ status }: KxPayment): 'paid' | 'expired' | undefined {
  return status === 'paid' || status === 'expired' ? status : undefined;
}

const paymentPath = (id: string) => `/v2/kx-pay/${pathSegmentEncode(id, 'A payment needs its id')}`;

/** Null for a payment that isn't this user's. */
export function kxPaymentQuery(id: string) {
  return queryConfigMake({
    queryKey: queryKeyMake(kxPaymentQuery, { id }),
    queryFn: async (context) => {
      const payment = await httpRead<KxPayment>(context, paymentPath(id)).catch(apiNullIfNotFound);
      return payment && recordFill<KxPayment>(payment, { id });
    },
    gcTime: DURATION_ZERO,
    // Another phone may pay it, and the payee take it back.
    refetchInterval: ({ state }) => !!state.data && !kxPayEnd(state.data as KxPayment) && OPEN_POLL,
  });
}

/** The exchange pays once for each id. */
export function kxPayApproveMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(kxPayApproveMutation),
    mutationFn: (id: string) =>
      httpPost(`${paymentPath(id)}/approve`, undefined, { mayWait: false }),
    adds: false,
    changes: [kxPaymentQuery],
    recordOf: (id) => id,
  });
}
