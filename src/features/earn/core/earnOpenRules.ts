// Which amounts a plan takes, and what they earn.

import { formatNumber } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { convertDecimal } from '#/shared/other/core/convertDecimal';
import { Decimal } from '#/shared/other/decimal';
import { DAYS_IN_YEAR } from '#/shared/time/duration';
import type { EarnFixedPlan, EarnFixedProfit, EarnRateBand } from './api/earnFixedPlans';

const MINUTES_IN_DAY = 24 * 60;
const DECIMALS_PAID = 8;

type Bounds = Pick<EarnFixedPlan, 'maxInvestment' | 'minInvestment' | 'ticker'>;

/** A plan or a balance that hasn't loaded is not checked against. */
type Entry<Plan> = { amount: string; available?: string; plan?: Plan };

/** What the user has typed, in plain notation. Empty unless it is a number above 0. */
export function earnAmountRead(text: string): string {
  const number = convertDecimal(text);
  return number?.gt(0) ? number.toFixed() : '';
}

/** What is wrong with the amount for a fixed plan, in words. */
export function fixedSchema({ amount, available, plan }: Entry<Bounds>): string | undefined {
  return flexSchema({ amount, available, plan: plan && { ...plan, amount: '0' } });
}

/** The bounds hold for the position after the addition, the balance for the addition alone. */
export function flexSchema(entry: Entry<Bounds & { amount?: string }>): string | undefined {
  const { amount, available, plan } = entry;
  if (!plan) return undefined;
  const { maxInvestment, minInvestment, ticker } = plan;
  const position = Decimal.sum(amount, plan.amount || 0);
  if (position.lt(minInvestment)) {
    return t('validation.minAmount', { ticker, value: formatNumber(minInvestment) });
  }
  if (position.gt(maxInvestment)) {
    return t('validation.maxAmount', { ticker, value: formatNumber(maxInvestment) });
  }
  const isShort = available !== undefined && new Decimal(available).lt(amount);
  return isShort ? t('validation.notEnoughBalance') : undefined;
}

/** The most that both the balance and the plan allow; all of the balance where the plan names no most. */
export function earnAmountMax(available: string, plan?: Bounds & { amount?: string }): Decimal {
  const room = plan?.maxInvestment ? Decimal.sub(plan.maxInvestment, plan.amount || 0) : available;
  return Decimal.max(Decimal.min(available, room), 0);
}

/** What a flexible position earns in so many days, if its rate stays and nothing is reinvested. */
export function earnFlexEstimate(
  position: Decimal.Value,
  rate: string | undefined,
  days: number,
): Decimal {
  return new Decimal(rate).times(position).times(days).div(DAYS_IN_YEAR);
}

/** What a fixed plan earns over its term, where the exchange names the rate and not the interest. */
export function earnFixedInterest(
  amount: string,
  plan: Pick<EarnFixedPlan, 'bonusRate' | 'period' | 'rate'>,
  { blendedApr, rateBands }: Pick<EarnFixedProfit, 'blendedApr' | 'rateBands'>,
): string | undefined {
  const single = rateBands.length > 0 ? undefined : (plan.bonusRate ?? plan.rate);
  const days = new Decimal(plan.period).div(MINUTES_IN_DAY);
  const interest = new Decimal(blendedApr ?? single).times(amount).times(days).div(DAYS_IN_YEAR);
  return interest.isFinite() ? interest.toDecimalPlaces(DECIMALS_PAID).toFixed() : undefined;
}

/**
 * Each band's share of the profit. The last one takes what is left, so that the shares add up
 * exactly, also when they are cut to `decimals`.
 */
export function earnBandProfitBreakdown<
  Band extends Pick<EarnRateBand, 'allocatedAmount' | 'percent'>,
>(
  bands: Band[],
  totalProfit: string | undefined,
  decimals?: number,
): { band: Band; profit: string }[] {
  const total = new Decimal(totalProfit || 0);
  const weightOf = (band: Band) => new Decimal(band.allocatedAmount || 0).times(band.percent);
  const earning = bands.filter((band) => weightOf(band).gt(0));
  const weights = Decimal.sum(0, ...earning.map(weightOf));
  let left = total;
  return earning.map((band, index) => {
    const exact = total.times(weightOf(band)).div(weights);
    const share = decimals === undefined ? exact : exact.toDecimalPlaces(decimals);
    const profit = index === earning.length - 1 ? left : share;
    left = left.minus(profit);
    return { band, profit: profit.toFixed() };
  });
}
