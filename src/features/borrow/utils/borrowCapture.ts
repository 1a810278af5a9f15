/*
 * Sends the analytics events of the borrow flow, from the taps on its controls to the success or
 * failure of confirming, closing and repaying. Each function fixes the event's name and the shape
 * of its properties, so a caller hands over no more than the ticker, the error or the balance
 * type. No function keeps state or returns a value.
 */
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { BalanceType } from '#/shared/other/core/constants/appConstants';

export function borrowCaptureNewMaxClicked() {
  captureEvent('mobile_borrow_max_click', {});
}

export function borrowCaptureConfirmationTermsOpened() {
  captureEvent('mobile_borrow_terms_open', {});
}

export function borrowCaptureConfirmationConfirmClicked(ticker: string) {
  captureEvent('mobile_borrow_confirm_click', { ticker });
}

export function borrowCaptureConfirmationConfirmSuccess(ticker: string) {
  captureEvent('mobile_borrow_confirm_success', { ticker });
}

/**
 * The error is typed unknown because a catch clause can hand over anything; captureErrorMake turns
 * it into the value that is sent.
 */
export function borrowCaptureConfirmationConfirmError(error: unknown, ticker: string) {
  captureEvent('mobile_borrow_confirm_error', { error: captureErrorMake(error), ticker });
}

export function borrowActiveDetailsCaptureCloseSuccess(ticker: string) {
  captureEvent('mobile_borrow_close_success', { ticker });
}

export function borrowActiveDetailsCaptureCloseError(error: unknown, ticker: string) {
  captureEvent('mobile_borrow_close_error', { error: captureErrorMake(error), ticker });
}

export function borrowRepayCaptureContinueClicked(ticker: string) {
  captureEvent('mobile_borrow_repay_click', { ticker });
}

export function borrowRepayCaptureSuccess(ticker: string) {
  captureEvent('mobile_borrow_repay_success', { ticker });
}

export function borrowRepayCaptureError(error: unknown, ticker: string) {
  captureEvent('mobile_borrow_repay_error', { error: captureErrorMake(error), ticker });
}

export function borrowRepayCaptureChangeBalanceTypeModalShown(from: BalanceType, ticker: string) {
  captureEvent('mobile_borrow_repay_source_open', { from, ticker });
}

/**
 * The event carries from and the ticker alone; no second balance type is sent with it.
 */
export function borrowRepayCaptureBalanceTypeChanged(from: BalanceType, ticker: string) {
  captureEvent('mobile_borrow_repay_source_change', { from, ticker });
}
