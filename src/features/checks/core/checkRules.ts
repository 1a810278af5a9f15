import { formatMoney } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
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

/** The least amount of a currency whose price in the stable coin is `rate`, if both are known. */
export function checkMinimum(
  { minAmount }: CheckAdditionalData,
  rate: Parameters<typeof convertDecimal>[0],
): string | undefined {
  const divisor = convertDecimal(rate);
  if (!minAmount || !divisor?.gt(0)) return undefined;
  return new Decimal(minAmount).div(divisor).toDecimalPlaces(8, Decimal.ROUND_DOWN).toFixed();
}

/** What arrives, as far as the fee is known; nothing when it would take it all. */
export function checkReceive(amount: string, fixedFee: string | undefined): string | undefined {
  const rest = new Decimal(amount).minus(new Decimal(fixedFee));
  return rest.lte(0) ? undefined : rest.toFixed();
}

type Claim = Pick<CheckDetails, 'address' | 'status'>;

const isUnclaimed = ({ status }: Claim) =>
  (status ?? CheckStatusCode.Unclaimed) === CheckStatusCode.Unclaimed;

export function checkClaimIsUnderWay(check: Claim): boolean {
  return check.status === CheckStatusCode.Submitted || (isUnclaimed(check) && !!check.address);
}

export function checkIsClaimable(check: Claim): boolean {
  return isUnclaimed(check) && !check.address;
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
  const isTold = amount != null || percent != null;
  return parts.filter(Boolean).join(' + ') || (isTold ? '0' : FORMAT_MISSING);
}
