// Paying a quote: the request, the bank, and then the exchange's word on what came of it.
import type { PaymentBeneficiary, PaymentRedirect } from '#/features/payment/core/payment';
import { paymentRun } from '#/features/payment/utils/paymentRun';
import {
  apiErrorGetMessage,
  apiOutcomeIsUnknown,
  isApiError,
} from '#/shared/api/core/error/apiError';
import { httpPost } from '#/shared/api/core/http/httpPost';
import { mutationConfigMake } from '#/shared/api/core/query/mutationConfigMake';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { queryFetch } from '#/shared/api/core/query/queryFetch';
import { queryKeyMake } from '#/shared/api/core/query/queryKeyMake';
import { t } from '#/shared/localization/t';
import { noop } from '#/shared/other/core/noop';
import { sleep } from '#/shared/other/core/sleep';
import {
  RFQ_PATH,
  type RfqActiveQuote,
  type RfqQuote,
  rfqActiveQuoteQuery,
  rfqErrorIsFeatureDisabled,
} from './api/rfqQuote';
import { RfqAutoCancelReason, RfqPaymentStatus, RfqQuoteStatus } from './rfqEnums';

/**
 * Thirty reads have 29 pauses of 2 seconds between them, so a full wait lasts about 58 seconds
 * plus the time of the reads.
 */
const POLL_ATTEMPTS = 30;
const POLL_PAUSE = 2_000;

/** `ticker` is the id of the payment method. */
type RfqPayBody = { amount: string; beneficiary: PaymentBeneficiary; ticker: string };

/**
 * `changes` is empty because the answer only starts the payment; `rfqWaitForSettlement` reads the
 * active quote itself afterwards.
 */
function rfqQuotePayMutation() {
  return mutationConfigMake({
    mutationKey: queryKeyMake(rfqQuotePayMutation),
    mutationFn: (body: RfqPayBody) => httpPost<PaymentRedirect>(`${RFQ_PATH}/quote/pay`, body),
    changes: [],
  });
}

export type RfqPayResult =
  | { kind: 'paid' }
  /** Nobody knows yet. */
  | { kind: 'pending' }
  | { kind: 'auto_cancelled'; reason: RfqAutoCancelReason }
  | { kind: 'error'; message: string };

/**
 * A not-found error is taken for the offer being switched off. Otherwise the first entry under
 * `quote` in the error's data is matched with the known reasons; an unfamiliar one gives null, and
 * the caller then reports an ordinary error.
 */
function rfqPayAutoCancelReason(error: unknown): RfqAutoCancelReason | null {
  if (rfqErrorIsFeatureDisabled(error)) return RfqAutoCancelReason.RfqDisabledInRegion;
  const named = isApiError(error) && error.data.errors?.quote?.[0];
  return Object.values(RfqAutoCancelReason).find((reason) => reason === named) ?? null;
}

function rfqPayErrorResult(error: unknown): RfqPayResult {
  const reason = rfqPayAutoCancelReason(error);
  if (reason) return { kind: 'auto_cancelled', reason };
  const message = isApiError(error) ? apiErrorGetMessage(error) : undefined;
  return { kind: 'error', message: message ?? t('rfq.payment.error.generic') };
}

/** What the quote says of the payment; nothing while that is open. */
function settlementOf(active: RfqActiveQuote, isAnswerLost: boolean): RfqPayResult | undefined {
  const { lastQuoteStatus, payment, quote } = active;
  // Has to come first: a paid quote can no longer be paid, so `quote` may be null by now, and the
  // next check would report the payment as cancelled.
  if (lastQuoteStatus === RfqQuoteStatus.Paid) return { kind: 'paid' };
  // A null `lastQuoteStatus` doesn't count as an ending, and the wait goes on.
  if (!quote && lastQuoteStatus) {
    const how = lastQuoteStatus === RfqQuoteStatus.Expired ? 'expired' : 'cancelled';
    return { kind: 'error', message: t(`rfq.payment.error.${how}`) };
  }
  if (payment === RfqPaymentStatus.Declined) {
    return { kind: 'error', message: t('rfq.payment.error.declined') };
  }
  // Null means that the exchange has seen no payment, undefined that it doesn't tell, so the
  // comparison must stay strict. Null is a failure only if the answer to the request was lost;
  // after an accepted request the payment may still turn up.
  const neverArrived = isAnswerLost && payment === null;
  return neverArrived ? { kind: 'error', message: t('rfq.payment.error.notReceived') } : undefined;
}

async function rfqWaitForSettlement({
  attempts = POLL_ATTEMPTS,
  isAnswerLost = false,
} = {}): Promise<RfqPayResult> {
  for (let attempt = 1; attempt <= attempts; attempt += 1) {
    // A failed read counts as no news: `noop` turns the error into undefined and the loop goes on.
    // The next round serves as the retry, hence `retry: false`.
    const active = await queryFetch(rfqActiveQuoteQuery(), { retry: false }).catch(noop);
    const result = active && settlementOf(active, isAnswerLost);
    if (result) return result;
    // No pause follows the last read, so a single attempt returns without sleeping.
    if (attempt < attempts) await sleep(POLL_PAUSE);
  }
  return { kind: 'pending' };
}

/**
 * `charge` is left out because `rfqPay` supplies its own, which has to note when the request goes
 * out.
 */
type RfqPayment = Omit<Parameters<typeof paymentRun>[0], 'charge'> & {
  /** May show the phone's payment sheet. */
  beneficiaryAsk: () => Promise<PaymentBeneficiary>;
  methodId: string;
  quote: RfqQuote;
};

/** Runs inside an action: what stops the payment before its request is sent is thrown on. */
export async function rfqPay({
  beneficiaryAsk,
  methodId,
  quote,
  ...payment
}: RfqPayment): Promise<RfqPayResult> {
  let isSent = false;
  const charge = async () => {
    const body = { amount: quote.amount, beneficiary: await beneficiaryAsk(), ticker: methodId };
    // Set after the beneficiary is known and right before the request. If the user dismisses the
    // payment sheet and `beneficiaryAsk` rejects, the flag is still false and the error is thrown
    // on; later failures become a result.
    isSent = true;
    return mutationExecute(rfqQuotePayMutation(), body);
  };
  try {
    const { isPageClosed } = await paymentRun({ ...payment, charge });
    // Whoever has closed the bank's page isn't kept waiting for the bank.
    return rfqWaitForSettlement(isPageClosed ? { attempts: 1 } : {});
  } catch (error) {
    if (!isSent) throw error;
    // The request may have arrived even though its answer didn't. The quote is asked instead of
    // reporting a failure, which could lead the user to pay twice.
    if (apiOutcomeIsUnknown(error)) return rfqWaitForSettlement({ isAnswerLost: true });
    return rfqPayErrorResult(error);
  }
}
