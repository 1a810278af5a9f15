// What an amount earns in a fixed plan. The forecast and the booking both come from here.
import { DAY } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import { DECIMALS, type FixedPlan } from './plans';

const PAYOUT_EVERY_DAYS = 30;

/** From which share of the term on an early close earns which share of the rate. */
const CHECKPOINTS = [
  [1 / 3, '0.25'],
  [2 / 3, '0.5'],
] as const;

type Checkpoint = { days: number; rate: Decimal; interest: Decimal };

type Payout = {
  at: number;
  amount: Decimal;
  paid?: { amount: Decimal; ticker: string };
};

export type FixedTerms = ReturnType<typeof fixedTermsMake>;

/** A year's interest, for so many days. */
function forDays(yearly: Decimal, days: number): Decimal {
  return yearly.times(days).div(365).toDecimalPlaces(DECIMALS);
}

/** The plan's bands, raised by the holder's benefit, a fraction. */
export function bandsOf({ bands }: FixedPlan, benefit: string) {
  return bands.map(({ percent, upTo = null }, index) => ({
    number: index + 1,
    percent: new Decimal(benefit).plus(1).times(percent),
    from: bands[index - 1]?.upTo ?? '0',
    upTo,
  }));
}

/** Equal instalments for equal times; the last one brings what cutting has left over. */
function payoutsMake(interest: Decimal, days: number, openedAt: number): Payout[] {
  const count = Math.ceil(days / PAYOUT_EVERY_DAYS);
  const each = interest.times(PAYOUT_EVERY_DAYS).div(days).toDecimalPlaces(DECIMALS);
  return Array.from({ length: count }, (_, index) => ({
    at: openedAt + Math.min((index + 1) * PAYOUT_EVERY_DAYS, days) * DAY,
    amount: index < count - 1 ? each : interest.minus(each.times(index)),
  }));
}

type Asked = { amount: Decimal; benefit: string; isPeriodic: boolean; openedAt: number };

export function fixedTermsMake(plan: FixedPlan, { amount, benefit, isPeriodic, openedAt }: Asked) {
  const { days } = plan;
  const bands = bandsOf(plan, benefit).map((band) => ({
    ...band,
    allocatedAmount: Decimal.max(Decimal.min(amount, band.upTo ?? amount).minus(band.from), 0),
  }));
  const yearly = Decimal.sum(
    ...bands.map(({ allocatedAmount, percent }) => allocatedAmount.times(percent).div(100)),
  );
  const rate = yearly.div(amount).toDecimalPlaces(DECIMALS);
  const interest = forDays(yearly, days);
  const feePercent = plan.periodicFeePercent ?? '0';
  const checkpoints = CHECKPOINTS.map(([ofTerm, ofRate]): Checkpoint => {
    const from = Math.round(days * ofTerm);
    return { days: from, rate: rate.times(ofRate), interest: forDays(yearly.times(ofRate), from) };
  });
  return {
    amount,
    rate,
    bands: bands.length > 1 ? bands : [],
    interest,
    /** The part of the interest that holding the token brings. */
    bonus: interest.minus(forDays(yearly.div(new Decimal(benefit).plus(1)), days)),
    endsAt: openedAt + days * DAY,
    checkpoints: isPeriodic || plan.special ? [] : checkpoints,
    periodic: isPeriodic
      ? {
          payouts: payoutsMake(interest, days, openedAt),
          feePercent,
          fee: amount.times(feePercent).div(100).toDecimalPlaces(DECIMALS),
          feeEndsAt: openedAt + (days / 2) * DAY,
        }
      : null,
  };
}
