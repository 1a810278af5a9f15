/*
 * Reports which way of receiving was pressed, with the method translated into the text that
 * analytics gets.
 */
import { captureEvent } from '#/shared/capture/core/captureRuntime';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { DepositMethod } from '../core/depositSettings';

/** The ways to receive that are no deposit provider. */
export const LiteCaptureReceiveMethod = {
  BuyCrypto: 'buy_crypto',
  Onchain: 'onchain',
  Other: 'other',
} as const;
export type LiteCaptureReceiveMethod = EnumValue<typeof LiteCaptureReceiveMethod>;

type ReceiveMethod = DepositMethod | LiteCaptureReceiveMethod;

/**
 * The Record type makes the compiler demand a text for each member of both unions, so a new
 * DepositMethod can't be forgotten. Texts may differ from the names: Checkout goes out as card.
 */
const METHOD_TEXTS: Record<ReceiveMethod, string> = {
  [DepositMethod.ApplePay]: 'apple_pay',
  [DepositMethod.Checkout]: 'card',
  [DepositMethod.ClearJunction]: 'bank_transfer',
  [DepositMethod.GooglePay]: 'google_pay',
  [DepositMethod.Ivy]: 'ivy',
  [DepositMethod.P2p]: 'p2p',
  [DepositMethod.Zen]: 'zen',
  buy_crypto: 'buy_crypto',
  onchain: 'onchain',
  other: 'other',
};

export function liteCaptureReceiveMethodClick(params: { method: ReceiveMethod; ticker: string }) {
  // The text stands after the spread and so replaces the raw method; in the other order the enum
  // value would go out.
  captureEvent('mobile_receive_method_click', { ...params, method: METHOD_TEXTS[params.method] });
}
