/*
 * Sends the analytics events of the quote feature through captureEvent, one function for each
 * event. The constants fix the strings that go out as event values, and the types of the same
 * names limit callers to them. Flow start and cancellation carry an error field, which is null on
 * success.
 */
import type { AccountKycStatus } from '#/features/kyc/core/AccountKycStatus';
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { RfqQuote } from '../../core/api/rfqQuote';

/**
 * The const object gives the values at run time, and the type below is the union of those values,
 * so one import serves both uses.
 */
export const RfqCaptureMessageAction = { ButtonClick: 'button_click', Close: 'close' } as const;
export type RfqCaptureMessageAction = EnumValue<typeof RfqCaptureMessageAction>;

export const RfqCaptureMessage = { QuoteExpiresSoon: 'quote_expires_soon' } as const;
export type RfqCaptureMessage = EnumValue<typeof RfqCaptureMessage>;

export const RfqCaptureStartAction = { SignUp: 'sign_up' } as const;
export type RfqCaptureStartAction = EnumValue<typeof RfqCaptureStartAction>;

export function rfqCaptureNoticeClick(params: {
  action: RfqCaptureMessageAction;
  message: RfqCaptureMessage;
}) {
  captureEvent('mobile_rfq_notice_click', params);
}

export function rfqCaptureInfoClick() {
  captureEvent('mobile_rfq_info_click', {});
}

export function rfqCaptureFlowStart(params: {
  action: RfqCaptureStartAction;
  error: CaptureErrorRecord | null;
}) {
  captureEvent('mobile_rfq_flow_start', params);
}

export function rfqCaptureQuoteCancel(params: {
  error: CaptureErrorRecord | null;
  kycStatus: AccountKycStatus;
  quote: RfqQuote;
}) {
  // Picks out the amount and the two currencies, so the rest of the quote, such as its id, stays
  // out of the event.
  const { error, kycStatus, quote } = params;
  const { amount, from: currencyFrom, to: currencyTo } = quote;
  captureEvent('mobile_rfq_quote_cancel', { amount, currencyFrom, currencyTo, error, kycStatus });
}
