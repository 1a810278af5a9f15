/*
 * Sends the analytics events of the buy flow, so that event names and parameter names are set in
 * one place. The functions keep no state and don't depend on each other's order. Optional values
 * are replaced by null or false, so their keys are present in the event even when the value is
 * missing.
 */
import type { CaptureErrorRecord } from '#/shared/capture/core/captureErrorMake';
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import type { BuyCryptoFormValues } from '../core/buyCryptoForm';

export const BuyCryptoFailClickAction = {
  GetHelp: 'get_help',
  TryAnotherMethod: 'try_another_method',
} as const;
/**
 * Shares its name with the object above, so one import serves both as value and as type.
 */
export type BuyCryptoFailClickAction = EnumValue<typeof BuyCryptoFailClickAction>;

export function buyCryptoCaptureLandingClick() {
  captureEvent('mobile_buy_crypto_landing_click');
}

/**
 * Passes on whatever keys the caller gives, so the caller decides the shape of this event.
 */
export function buyCryptoCaptureProductSelect(params: Record<string, string>) {
  captureEvent('mobile_buy_crypto_product_select', { ...params });
}

export function buyCryptoCaptureChipsSelect(params: { amount: string; giveTicker?: string }) {
  const { amount, giveTicker = null } = params;
  captureEvent('mobile_buy_crypto_chips_select', { amount, asset: giveTicker });
}

/**
 * `amount` is the fiat field even if the user typed a crypto amount. An estimate is included only
 * if the caller has put it into `values`.
 */
export function buyCryptoCapturePurchaseClick(values: BuyCryptoFormValues, paymentMethod: string) {
  captureEvent('mobile_buy_crypto_purchase_click', {
    amount: values.fiatAmount ?? null,
    chipsSelected: values.isReceiveChips ?? false,
    currencyFrom: values.fiatTicker ?? null,
    currencyTo: values.cryptoTicker ?? null,
    paymentMethod,
  });
}

export function buyCryptoCaptureTermsDecline() {
  captureEvent('mobile_buy_crypto_terms_decline');
}

/**
 * Success and failure share this event: `error` and `id` are both nullable.
 */
export function buyCryptoCapturePurchaseCreate(params: {
  amount: string;
  chipsSelected: boolean;
  currencyFrom: string;
  currencyTo: string;
  error: CaptureErrorRecord | null;
  id: string | null;
  paymentMethod?: string;
}) {
  captureEvent('mobile_buy_crypto_purchase_create', {
    ...params,
    paymentMethod: params.paymentMethod ?? null,
  });
}

export function buyCryptoCapturePurchaseConfirm(params: { id: string; status: string }) {
  captureEvent('mobile_buy_crypto_purchase_confirm', params);
}

export function buyCryptoCaptureEarnClick() {
  captureEvent('mobile_buy_crypto_earn_click');
}

export function buyCryptoCaptureFailClick(action: BuyCryptoFailClickAction) {
  captureEvent('mobile_buy_crypto_fail_click', { action, source: 'transaction_failed' });
}
