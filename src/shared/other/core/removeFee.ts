/*
 * Works out a fee from a percentage held within limits plus a fixed part, and takes it off the
 * amount.
 */
import { Decimal } from '#/shared/other/decimal';
import { clampDecimal } from './clampDecimal';
import type { FeeResult, FeeRule } from './feeRule';

/** The net amount that remains of `amount` after the fee, and that fee. */
export function removeFee(
  amount: string | null | undefined,
  { percent, minFee, maxFee }: FeeRule,
  fixedFee: Decimal.Value | null | undefined,
  decimals: number,
): FeeResult {
  if (!amount) return { amount: '0', fee: '0' };

  const variable = clampDecimal(new Decimal(percent ?? 0).div(100).mul(amount), minFee, maxFee);
  const fee = variable.add(fixedFee ?? 0);
  // Takes off the unrounded fee: 10 less 0.0125 at 2 decimals is 9.9875, cut to 9.98, while the
  // fee reads 0.02.
  const net = new Decimal(amount).sub(fee).toDecimalPlaces(decimals, Decimal.ROUND_DOWN);
  return {
    amount: net.isNegative() ? '0' : net.toString(),
    fee: fee.toDecimalPlaces(decimals, Decimal.ROUND_UP).toString(),
  };
}
