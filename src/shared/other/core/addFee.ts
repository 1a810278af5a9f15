/*
 * Finds the gross amount from which a percentage fee leaves the wanted one, with the fixed fee
 * added before the percentage is worked out.
 */
import { Decimal } from '#/shared/other/decimal';
import { clampDecimal } from './clampDecimal';
import type { FeeResult, FeeRule } from './feeRule';

/** The gross amount that leaves `amount` once the fee is taken, and that fee. */
export function addFee(
  amount: string | null | undefined,
  { percent, minFee, maxFee }: FeeRule,
  fixedFee: Decimal.Value | null | undefined,
  decimals: number,
): FeeResult {
  if (!amount) return { amount: '0', fee: '0' };

  const base = new Decimal(amount).add(fixedFee ?? 0);
  // The percentage is of the gross amount: 1 % on 100 gives 100 / 99 - 1 = 0.010101…, a fee of
  // 1.0101…, rounded up to 1.02 at two decimals.
  const rate = new Decimal(100)
    .sub(percent ?? 0)
    .pow(-1)
    .mul(100)
    .sub(1);
  const variable = clampDecimal(rate.mul(base), minFee, maxFee);
  return {
    amount: base.add(variable).toDecimalPlaces(decimals, Decimal.ROUND_UP).toString(),
    fee: variable
      .add(fixedFee ?? 0)
      .toDecimalPlaces(decimals, Decimal.ROUND_UP)
      .toString(),
  };
}
