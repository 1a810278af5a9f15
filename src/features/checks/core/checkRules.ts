import { formatMoney } from '#/shared/localization/formatAmount';
import { formatPercent } from '#/shared/localization/formatPercent';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import type { CheckAdditionalData, CheckDetails } from './api/checks';
import { CheckStatusCode } from './checksEnums';

export const CHECK_CODE_LENGTH = 6;

/** What the steps of writing a check have gathered. */
export type CheckDraft = {
  additionalData: CheckAdditionalData;
  amount: string;
  /** A ticker. */
  currency: string;
  isMaxAmount: boolean;
  note?: string;
};

/** The least amount of a currency whose price in the stable coin is `rate`. */
export function checkMinimum(
  { minAmount }: CheckAdditionalData,
  rate: Parameters<typeof convertDecimal>[0],
): string {
  if (!minAmount) return '0';
  const divisor = convertDecimal(rate);
  if (!divisor?.gt(0)) return minAmount;
  return new Decimal(minAmount).div(divisor).toDecimalPlaces(8, Decimal.ROUND_DOWN).toFixed();
}

/** What arrives; nothing when the fee would take it all. */
export function checkReceive(amount: string, fixedFee: string): string | undefined {
  const rest = new Decimal(amount).minus(fixedFee);
  return rest.gt(0) ? rest.toFixed() : undefined;
}

export function checkClaimIsUnderWay({
  address,
  status,
}: Pick<CheckDetails, 'address' | 'status'>): boolean {
  return (
    status === CheckStatusCode.Submitted || (status === CheckStatusCode.Unclaimed && !!address)
  );
}

export function checkIsClaimable(check: Pick<CheckDetails, 'address' | 'status'>): boolean {
  return check.status === CheckStatusCode.Unclaimed && !checkClaimIsUnderWay(check);
}

export function checkAmountFormat({ amount, ticker }: { amount: string; ticker: string }): string {
  return formatMoney(amount, ticker);
}

export function createFeesString(
  amount: string | null | undefined,
  percent: string | null | undefined,
  ticker: string,
): string {
  const parts = [
    amount && checkAmountFormat({ amount, ticker }),
    percent && formatPercent(percent, { prec: 8 }),
  ];
  return parts.filter(Boolean).join(' + ') || '0';
}
