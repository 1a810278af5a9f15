/*
 * Sends analytics events for the steps of a P2P operation, from the choice of a payment type to
 * confirming or cancelling. Events that describe an operation take the amount and both currencies
 * from the order or form, while the withdrawal confirmation builds its own fields. An `error` of
 * null stands for success; p2pCaptureOutcome derives that value from a request and passes it to
 * the reporting callback.
 */
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { P2pDepositOrder, P2pWithdrawal } from '../core/api/p2pOperations';
import { P2pDestinationKind, type P2pType } from '../core/p2pEnums';

type CapturedError = ReturnType<typeof captureErrorMake> | null;
type Operation = { amount?: string; currencyFrom: string; currencyTo: string };

/**
 * Picks the fields by name, so whatever else a passed order or form carries stays out of the
 * event.
 */
function operationOf({ amount, currencyFrom, currencyTo }: Operation): Operation {
  return { amount, currencyFrom, currencyTo };
}

/** Reports how a request ended, and ends as it did. */
export function p2pCaptureOutcome<Result>(
  request: Promise<Result>,
  report: (error: CapturedError) => void,
): Promise<Result> {
  // A side chain with both outcomes handled, so a failed request is reported here and still
  // rejects for the caller, who holds the original promise.
  request.then(
    () => report(null),
    (error) => report(captureErrorMake(error)),
  );
  return request;
}

export function p2pCapturePaymentTypeClick(type: P2pType) {
  captureEvent(`mobile_p2p_express_${type}_payment_type_click`, { type });
}

export function p2pCaptureAmountSubmit({ type, ...operation }: Operation & { type: P2pType }) {
  captureEvent(`mobile_p2p_express_${type}_amount_submit`, { ...operationOf(operation), type });
}

export function p2pCaptureFormSubmit(
  form: Operation & { destinationKind: P2pDestinationKind; error: CapturedError; type: P2pType },
) {
  // Every kind but Card goes out as `bank_transfer`, Iban included.
  captureEvent(`mobile_p2p_express_${form.type}_form_submit`, {
    ...operationOf(form),
    error: form.error,
    paymentMethod: form.destinationKind === P2pDestinationKind.Card ? 'card' : 'bank_transfer',
  });
}

export function p2pCaptureWithdrawConfirm(params: {
  error: CapturedError;
  transaction: P2pWithdrawal;
}) {
  // This event has names of its own: baseAmount is sent as `amount`, currencyFrom as `ticker`.
  const { baseAmount: amount, currencyFrom: ticker } = params.transaction;
  captureEvent('mobile_p2p_express_withdraw_confirm', {
    amount,
    error: params.error,
    ticker,
    type: 'p2p_withdraw',
  });
}

export function p2pCaptureDepositConfirm({
  error,
  order,
}: {
  error: CapturedError;
  order: P2pDepositOrder;
}) {
  captureEvent('mobile_p2p_express_deposit_confirm', { ...operationOf(order), error });
}

export function p2pCaptureDepositCancel(order: P2pDepositOrder) {
  captureEvent('mobile_p2p_express_deposit_cancel', operationOf(order));
}
