/*
 * Describes the values of the buy form and turns them into a complete state for a purchase. While
 * the user is editing, any value may be missing; the state exists only when all that it needs is
 * there.
 */
import type { FormHandle } from '#/shared/designSystem';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import type { BuyCryptoMethod, BuyCryptoMethodChoice } from './buyCryptoSettings';

export type BuyCryptoFormValues = BuyCryptoMethodChoice & {
  fiatTicker?: string;
  fiatAmount?: string;
  cryptoTicker?: string;
  cryptoAmount?: string;
  /** The user typed the crypto amount, and the fiat amount follows from the estimate. */
  isReceive?: boolean;
  /** The amount is one of the presets. */
  isReceiveChips?: boolean;
};

export type BuyCryptoForm = FormHandle<BuyCryptoFormValues>;

export type BuyCryptoFormState = {
  fiatTicker: string;
  fiatAmount: string;
  cryptoTicker: string;
  method: BuyCryptoMethod;
};

export function buyCryptoFormStateIntoValid(
  values: BuyCryptoFormValues,
): BuyCryptoFormState | undefined {
  const { cryptoTicker, fiatTicker, method } = values;
  // A missing or zero amount gives no state. `toFixed` without places writes the number in full
  // and without an exponent, so `100.50` becomes `100.5`.
  const amount = convertDecimal(values.fiatAmount);
  return cryptoTicker && fiatTicker && method && amount?.gt(0)
    ? { cryptoTicker, fiatAmount: amount.toFixed(), fiatTicker, method }
    : undefined;
}

export function buyCryptoFormSetMethod(form: BuyCryptoForm, choice: BuyCryptoMethodChoice): void {
  form.setFieldValue('method', choice.method);
  // Set even when the choice has no token, or the card chosen before would stay with another
  // method.
  form.setFieldValue('cardToken', choice.cardToken);
}
