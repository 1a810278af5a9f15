// Fixed plans and investments as the app is told of them.
import type { EarnFixedHistoryRecord } from '#/features/earn/core/api/earnFixedHistory';
import type {
  EarnFixedInvestment,
  EarnFixedInvestResult,
  EarnFixedPayout,
} from '#/features/earn/core/api/earnFixedInvestments';
import type {
  EarnFixedCheckpoint,
  EarnFixedPlan,
  EarnFixedProfit,
  EarnPeriodicFee,
  EarnRateBand,
} from '#/features/earn/core/api/earnFixedPlans';
import type { Account } from '../../engine/accounts';
import { DAY, MINUTE, secondsOf } from '../../engine/clock';
import { Decimal } from '../../engine/decimal';
import type { FixedEarn, FixedInvestment } from './FixedEarn';
import { bandsOf, type FixedTerms } from './fixedTerms';
import type { FixedPlan } from './plans';

/**
 * For use once `periodic` is known to be there. It is null for an investment paid at the end.
 */
type Periodic = NonNullable<FixedTerms['periodic']>;

/**
 * In minutes: 90 days become 129600.
 */
const periodOf = ({ days }: FixedPlan) => (days * DAY) / MINUTE;

/** Of the first band, which is the best. */
export function rateOf(plan: FixedPlan, benefit = '0'): Decimal {
  // A percent of 12 becomes 0.12. The plan must have at least one band, or there is no first one
  // to read and this throws.
  return bandsOf(plan, benefit)[0]!.percent.div(100);
}

/**
 * `rate` leaves the viewer's benefit out while `bonusRate` and the bands include it, so the two
 * rates can be shown side by side.
 */
export function planRecord(
  plan: FixedPlan,
  earn: FixedEarn,
  viewer: Account | null,
): EarnFixedPlan {
  const { id, max, min, special, ticker } = plan;
  const benefit = earn.benefit(viewer, plan);
  const bands = bandsOf(plan, benefit).map((band) => ({
    ...band,
    percent: band.percent.toFixed(),
  }));
  // The benefit is compared as text, so having none must be exactly '0'. A plan with a single band
  // gets an empty `rateBands`, as that band's rate is already told.
  return {
    id,
    ticker,
    rate: rateOf(plan).toFixed(),
    bonusRate: benefit === '0' ? null : rateOf(plan, benefit).toFixed(),
    period: periodOf(plan),
    minInvestment: min,
    maxInvestment: max,
    canInvest: earn.canInvest(viewer, plan),
    rateBands: bands.length > 1 ? bands : [],
    periodicPayoutsAvailable: plan.periodicFeePercent !== null,
    special: special && {
      endsAt: secondsOf(special.endsAt),
      invested: earn.invested(plan).toFixed(),
      capacity: special.capacity,
    },
  };
}

/**
 * Takes terms or a whole investment, which has the same fields. 4000 spread over 12, 8 and 5 %
 * gives a blended 0.0825. Without bands there is nothing to blend, and the rate is null.
 */
export function blendRecord({ bands, rate }: FixedTerms): Omit<EarnFixedInvestResult, 'id'> {
  const rateBands = bands.map(
    (band): EarnRateBand => ({
      ...band,
      percent: band.percent.toFixed(),
      allocatedAmount: band.allocatedAmount.toFixed(),
    }),
  );
  return { rateBands, blendedApr: bands.length > 0 ? rate.toFixed() : null };
}

function checkpointRecords({ checkpoints }: FixedTerms): EarnFixedCheckpoint[] {
  // Numbers start at 1 and follow the list, so the order of `checkpoints` decides them.
  return checkpoints.map(({ days, interest, rate }, index) => ({
    number: index + 1,
    daysThreshold: days,
    percent: rate.times(100).toFixed(),
    interestAmount: interest.toFixed(),
  }));
}

/**
 * The comparison is strict, so the fee no longer applies at the very moment of `feeEndsAt`. With a
 * fee of 0 that moment is null, so that no end is told for a fee that isn't there.
 */
function feeRecord({ fee, feeEndsAt, feePercent }: Periodic, now: number): EarnPeriodicFee {
  return {
    feeApplicable: fee.gt(0) && now < feeEndsAt,
    earlyUnlockFeePercent: feePercent,
    earlyUnlockFeeAmount: fee.toFixed(),
    feeEndsAt: fee.gt(0) ? secondsOf(feeEndsAt) : null,
  };
}

function scheduleRecords({ payouts }: Periodic) {
  // Keeps the order and length of `payouts`, on which `payoutRecords` relies to match by index.
  return payouts.map(({ amount, at }, index) => ({
    number: index + 1,
    scheduledAt: secondsOf(at),
    amount: amount.toFixed(),
  }));
}

/**
 * The two versions are those of the plan as it is now. An opening sends them back, which is how a
 * plan changed in the meantime is noticed. Spreading a null `periodic` adds nothing, so the key is
 * missing rather than null.
 */
export function profitRecord(plan: FixedPlan, terms: FixedTerms, now: number): EarnFixedProfit {
  const { interest, periodic } = terms;
  return {
    ...blendRecord(terms),
    profit: interest.toFixed(),
    rateBandVersion: plan.bandVersion,
    earlyClosureCheckpoints: checkpointRecords(terms),
    ...(periodic && {
      periodic: {
        ...feeRecord(periodic, now),
        termsVersion: plan.termsVersion,
        payoutsCount: periodic.payouts.length,
        payouts: scheduleRecords(periodic),
      },
    }),
  };
}

/**
 * Without instalments both counts are 0, while `totalPaid` still tells what the investment has
 * brought.
 */
export function progressRecord({ interestPaid, periodic }: FixedInvestment) {
  const payouts = periodic?.payouts ?? [];
  return {
    payoutsCount: payouts.length,
    paidCount: payouts.filter(({ paid }) => paid).length,
    totalPaid: interestPaid.toFixed(),
  };
}

function payoutRecords({ closed, periodic, plan }: FixedInvestment): EarnFixedPayout[] {
  if (!periodic) return [];
  // What was unpaid at the close will not be paid any more, so it counts as cancelled and not as
  // pending.
  const unpaid = closed ? 'cancelled' : 'pending';
  return scheduleRecords(periodic).map((payout, index) => {
    // The index leads back to the payout behind each record. `paidAmount` is in the currency of
    // the payment, which `paidTicker` names just when it isn't the plan's: BTC paid on a USDT plan
    // gives BTC, USDT gives null.
    const { paid } = periodic.payouts[index]!;
    return {
      ...payout,
      status: paid ? 'paid' : unpaid,
      paidAmount: paid?.amount.toFixed() ?? null,
      paidTicker: paid && paid.ticker !== plan.ticker ? paid.ticker : null,
    };
  });
}

/**
 * `now` matters just for whether a periodic investment's fee still applies.
 */
export function investmentRecord(investment: FixedInvestment, now: number): EarnFixedInvestment {
  const { amount, createdAt, id, interest, periodic, plan, rate } = investment;
  return {
    id,
    planId: plan.id,
    ticker: plan.ticker,
    amount: amount.toFixed(),
    rate: rate.toFixed(),
    period: periodOf(plan),
    openedAt: secondsOf(createdAt),
    interestAmount: interest.toFixed(),
    rateBands: blendRecord(investment).rateBands,
    earlyClosureCheckpoints: checkpointRecords(investment),
    periodicPayouts: periodic !== null,
    periodic: periodic && { ...feeRecord(periodic, now), ...progressRecord(investment) },
    payouts: payoutRecords(investment),
  };
}

/**
 * The bonus is kept out of the percent and told separately. As an example of the rounding, 1
 * earned on 3 is 33.33… %: cut at 20 decimals it would give back 0.99999999, while rounded up it
 * gives 1.
 */
export function historyRecord(
  investment: FixedInvestment,
  tickerForPayment: string,
): EarnFixedHistoryRecord {
  const { amount, bonus, closed, createdAt, id, interest, operations, periodic, plan } = investment;
  // Rounded up, so that amount × percent, cut to the currency's decimals, is the interest again.
  const percent = interest
    .minus(bonus)
    .times(100)
    .div(amount)
    .toDecimalPlaces(20, Decimal.ROUND_UP);
  // A closed investment shows the interest really paid, a running one what it is due to bring.
  // Operations keep their other fields, with the amount turned into text and the time into
  // seconds. A bonus of 0 becomes undefined, which JSON leaves out.
  return {
    id,
    ticker: plan.ticker,
    status: closed ? 'closed' : 'active',
    result: closed?.result ?? null,
    openedDate: secondsOf(createdAt),
    closedDate: closed ? secondsOf(closed.at) : null,
    openedAmount: amount.toFixed(),
    interestAmount: (closed ? investment.interestPaid : interest).toFixed(),
    periodicPayouts: periodic !== null,
    payouts: payoutRecords(investment),
    operations: operations.map((operation) => ({
      ...operation,
      amount: operation.amount.toFixed(),
      at: secondsOf(operation.at),
    })),
    plan: {
      interval: periodOf(plan),
      interestRate: percent.toFixed(),
      tickerForPayment,
    },
    bonus: bonus.gt(0) ? { amount: bonus.toFixed() } : undefined,
  };
}
