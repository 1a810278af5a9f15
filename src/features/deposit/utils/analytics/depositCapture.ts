/*
 * Sends the analytics events of the deposit flow: the press that opens it, the fee details, and
 * the steps of a platform payment from submission through 3DS to success or error. Each function
 * only shapes a payload and hands it to captureEvent, so the callers decide when a step has
 * happened. Amounts go out as the strings that the callers hold.
 */
import type { KycTierStatus } from '#/features/kyc/core/kycEnums';
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';

export function depositCaptureClicked(params: {
  isPasskeyEnabled?: boolean;
  isTwoFactorEnabled?: boolean;
  kycStatus?: KycTierStatus;
  ticker: string;
}) {
  // Unknown flags go out as null, since JSON would drop undefined: a user who isn't loaded yet
  // gives isPasskeyEnabled null, which stays distinct from false.
  const { isPasskeyEnabled = null, isTwoFactorEnabled = null, kycStatus = null, ticker } = params;
  captureEvent('mobile_deposit_click', { isPasskeyEnabled, isTwoFactorEnabled, kycStatus, ticker });
}

export function depositCaptureFeeInfoShown(bankData: object, ticker: string) {
  captureEvent('mobile_deposit_fee_info_show', { bankData: { ...bankData }, ticker });
}

export function depositCapturePlatformPaySubmitted(amount: string, ticker: string) {
  captureEvent('mobile_deposit_google_pay_submit', { amount, ticker });
}

export function depositCapturePlatformPay3dsShown(amount: string, ticker: string) {
  captureEvent('mobile_deposit_google_pay_3ds_show', { amount, ticker });
}

export function depositCapturePlatformPaySuccess(amount: string, ticker: string) {
  captureEvent('mobile_deposit_google_pay_success', { amount, ticker });
}

export function depositCapturePlatformPayError(amount: string, ticker: string, error: unknown) {
  captureEvent('mobile_deposit_google_pay_error', {
    amount,
    error: captureErrorMake(error),
    ticker,
  });
}
