/*
 * Sends the analytics events of the gift card feature, each function fixing an event name and the
 * fields that go with it.
 */
import { captureErrorMake } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { GiftCardEstimate } from '../core/api/giftCardPurchases';

export function giftCardCaptureSelect(params: {
  slug: string;
  category?: string;
  country?: string;
}): void {
  captureEvent('mobile_gift_cards_select', params);
}

export function giftCardCapturePayClicked(): void {
  captureEvent('mobile_gift_cards_pay_click');
}

export function giftCardCapturePaySuccess(): void {
  captureEvent('mobile_gift_cards_pay_success');
}

export function giftCardCapturePayError(error: unknown): void {
  // A caught value can be anything, so captureErrorMake turns it into the field first.
  captureEvent('mobile_gift_cards_pay_error', { error: captureErrorMake(error) });
}

/**
 * The type leaves out expiresAt, so callers strip it before they pass an estimate.
 */
export function giftCardCaptureCurrencyChange(
  params: Omit<GiftCardEstimate, 'expiresAt'> & Record<'country' | 'currency' | 'slug', string>,
): void {
  captureEvent('mobile_gift_currency_change', params);
}
