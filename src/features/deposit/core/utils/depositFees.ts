import { addFee } from '#/shared/other/core/addFee';
import type { FeeResult, FeeRule } from '#/shared/other/core/feeRule';
import { removeFee } from '#/shared/other/core/removeFee';
import { Decimal } from '#/shared/other/decimal';
import {
  type DepositProvider,
  depositProviderSchedules,
  depositSettingsProviderList,
} from '../depositSettings';

export const FIAT_DECIMALS = 2;

type DepositLimits = Pick<DepositProvider, 'minAmount' | 'maxAmount'>;

function feeRuleOf({ flexMaxFee, flexMinFee, flexPercent }: DepositProvider): FeeRule {
  return { maxFee: flexMaxFee, minFee: flexMinFee, percent: flexPercent };
}

/** What must be charged so that `amount` arrives, whichever of the provider's schedules applies. */
export function depositAmountToSend(
  amount: string | null | undefined,
  provider: DepositProvider,
  decimals: number,
): string {
  if (!provider) throw new Error('Unreachable. Must be at least 1 provider');
  return depositSettingsProviderList(provider)
    .map((each) => {
      const gross = addFee(amount, feeRuleOf(each), each.fixedFee, decimals).amount;
      return each.minAmount && new Decimal(gross).lt(each.minAmount) ? each.minAmount : gross;
    })
    .reduce((largest, each) => (new Decimal(each).gt(largest) ? each : largest));
}

/** A fee of nothing is told, too. */
export function depositFeeIsTold({ fixedFee, flexPercent }: DepositProvider): boolean {
  return fixedFee != null || flexPercent != null;
}

/** What reaches the balance of a charged amount, and the fee; unknown while no fee is told. */
export function depositAmountCredited(
  amount: string | null | undefined,
  provider: DepositProvider,
): Partial<FeeResult> {
  if (!depositFeeIsTold(provider)) return {};
  return removeFee(amount, feeRuleOf(provider), provider.fixedFee, FIAT_DECIMALS);
}

/** The same of what is yet to be paid. Of several schedules only the exchange knows which one applies. */
export function depositAmountExpected(
  amount: string,
  provider: DepositProvider | undefined,
): Partial<FeeResult> {
  const [schedule, other] = depositProviderSchedules(provider);
  return schedule && !other ? depositAmountCredited(amount, schedule.provider) : {};
}

/** "1 EUR + 2%". */
export function getFee(
  fixedFee: string | null | undefined,
  percent: string | null | undefined,
  ticker: string,
): string {
  if (!fixedFee) return `${percent || 0}%`;
  return percent ? `${fixedFee} ${ticker} + ${percent}%` : `${fixedFee} ${ticker}`;
}

/** The limit that an amount oversteps, as the key of its message. */
export function depositLimitBroken(amount: string, { maxAmount, minAmount }: DepositLimits = {}) {
  const value = new Decimal(amount);
  if (minAmount && value.lt(minAmount)) return { key: 'validation.minAmount', value: minAmount };
  if (maxAmount && value.gt(maxAmount)) return { key: 'validation.maxAmount', value: maxAmount };
  return undefined;
}
