// The arithmetic of holding: levels, the steps between them, and what an unhold costs.
import { Decimal } from '#/shared/other/decimal';
import type { KxtHoldingLevel } from './api/kxtToken';
import type { BenefitStatus } from './benefitEnums';

export const KXT_DECIMALS = 8;
export const EARLY_UNHOLD_FEE_RATE = '0.1';
export const UNHOLD_QUEUE_DAYS = 30;
/** The referral rate that everybody has: a level with it adds nothing. */
export const BASE_REFERRAL_RATE = '40';

type Threshold = { equivalent: string };

/** What is empty or malformed reads as 0. */
export function kxtAmountRead(text: string): Decimal {
  return new Decimal(/^(\d+\.?\d*|\.\d+)$/.test(text) ? text : 0);
}

export function levelReached<Level extends Threshold>(levels: Level[], amount: Decimal) {
  return levels.findLast(({ equivalent }) => amount.gte(equivalent));
}

export function levelNext<Level extends Threshold>(levels: Level[], amount: Decimal) {
  return levels.find(({ equivalent }) => amount.lt(equivalent));
}

/** The amount to hold that just reaches the next level. */
export function holdAmountStepUp(text: string, realHold: Decimal, levels: Threshold[]): string {
  const amount = kxtAmountRead(text);
  const next = levelNext(levels, realHold.plus(amount));
  return (next ? new Decimal(next.equivalent).minus(realHold) : amount).toFixed();
}

/** The amount to hold that just reaches the level below; "0" when the user has that level already. */
export function holdAmountStepDown(text: string, realHold: Decimal, levels: Threshold[]): string {
  const amount = kxtAmountRead(text);
  const total = realHold.plus(amount);
  const below = levels
    .map(({ equivalent }) => new Decimal(equivalent))
    .findLast((threshold) => !threshold.isZero() && threshold.lt(total));
  return (below && !amount.isZero() ? Decimal.max(0, below.minus(realHold)) : amount).toFixed();
}

/** Rounded up to the token's decimals, as the exchange charges it. */
export function unholdFee(instantly: boolean, amount: Decimal.Value): Decimal {
  return new Decimal(amount)
    .times(instantly ? EARLY_UNHOLD_FEE_RATE : 0)
    .toDecimalPlaces(KXT_DECIMALS, Decimal.ROUND_UP);
}

/** What comes back to the user. */
export function unholdAmount(instantly: boolean, amount: Decimal.Value): Decimal {
  return new Decimal(amount).minus(unholdFee(instantly, amount));
}

type HoldingBenefits = Omit<KxtHoldingLevel, 'level' | 'equivalent'>;

const BENEFITS_WITHOUT_LEVEL: HoldingBenefits = {
  referralRate: BASE_REFERRAL_RATE,
  makerFeeDiscount: '0',
  freeWithdrawals: '0',
  freeAmlChecks: '0',
  depositAddresses: 0,
  cryptoLendingBenefit: '0',
  fundingDiscount: 0,
};

/** The benefits at the compared level, and how each differs from today's. */
type KxtBenefitComparison = HoldingBenefits & {
  [Name in keyof HoldingBenefits as `${Name}Status`]-?: BenefitStatus;
};

export type HoldChange = {
  levels: KxtHoldingLevel[];
  realHold: Decimal;
  /** Negative for an unhold. */
  change: Decimal;
  /** What owning grants; it stands in for a lower discount of the holding level. */
  owningMakerDiscount?: number;
};

export function benefitComparisonMake({
  change,
  levels,
  owningMakerDiscount = 0,
  realHold,
}: HoldChange): KxtBenefitComparison {
  const benefitsAt = (amount: Decimal): HoldingBenefits => {
    const benefits = levelReached(levels, amount) ?? BENEFITS_WITHOUT_LEVEL;
    const maker = Decimal.max(benefits.makerFeeDiscount, owningMakerDiscount);
    return { ...benefits, makerFeeDiscount: maker.toFixed() };
  };
  const before = benefitsAt(realHold);
  const after = benefitsAt(realHold.plus(change));
  const statusOf = (name: keyof HoldingBenefits) =>
    new Decimal(after[name]).cmp(new Decimal(before[name])) as BenefitStatus;
  return {
    ...after,
    referralRateStatus: statusOf('referralRate'),
    makerFeeDiscountStatus: statusOf('makerFeeDiscount'),
    freeWithdrawalsStatus: statusOf('freeWithdrawals'),
    freeAmlChecksStatus: statusOf('freeAmlChecks'),
    depositAddressesStatus: statusOf('depositAddresses'),
    cryptoLendingBenefitStatus: statusOf('cryptoLendingBenefit'),
    fundingDiscountStatus: statusOf('fundingDiscount'),
  };
}
