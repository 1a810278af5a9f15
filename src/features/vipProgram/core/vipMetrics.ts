/*
 * Turns the user's figures and a level's targets into progress, a met or unmet level, and texts
 * for display. `getCurValue` and `getTargetValue` pick the two sides of a metric, `getProgress`
 * divides them, and the checks for a level rest on that ratio. Amounts stay strings or `Decimal`
 * throughout, so no precision is lost in floating point.
 */
import { CURRENCY_STABLE } from '#/shared/currency/core/currencyConstants';
import { formatAsSymbol } from '#/shared/localization/formatAmount';
import { FORMAT_MISSING, formatNumber } from '#/shared/localization/formatNumber';
import { formatRatioAsPercent } from '#/shared/localization/formatPercent';
import type { EnumValue } from '#/shared/other/core/EnumValue';
import { Decimal } from '#/shared/other/decimal';
import type { FeatureKey, FeatureMap } from '#/shared/other/features/FeatureMap';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import type { VipMembership, VipMembershipInfo } from './api/vipMembership';

export const VipMembershipMetric = {
  Balance: 'balance',
  SpotVolume: 'spot_volume',
  FuturesVolume: 'futures_volume',
  CryptoLending: 'crypto_lending',
} as const;
export type VipMembershipMetric = EnumValue<typeof VipMembershipMetric>;

const Sign = { GTE: '≥', LT: '<' } as const;

/** Null stands for none. */
export function getCurValue(
  metric: VipMembershipMetric,
  info: VipMembershipInfo,
): string | undefined {
  const value = {
    balance: info.balance,
    crypto_lending: info.cryptoLendingTotal,
    futures_volume: info.futures?.volume,
    spot_volume: info.spot?.volume,
  }[metric];
  // Undefined passes through, so an unknown figure isn't shown as zero.
  return value === null ? '0' : value;
}

/** `null` where the level has no such condition. */
export function getTargetValue(metric: VipMembershipMetric, tier: VipMembership): string | null {
  const target = {
    balance: tier.balanceTarget,
    crypto_lending: tier.cryptoLendingTarget,
    futures_volume: tier.futures.minVolumeTarget,
    spot_volume: tier.spot.minVolumeTarget,
  }[metric];
  return target ?? null;
}

/** How much of the target the user has; above 1 beyond it. A target of zero is met. */
export function getProgress(
  metric: VipMembershipMetric,
  info: VipMembershipInfo,
  tier: VipMembership,
): Decimal {
  const target = getTargetValue(metric, tier);
  // No condition means no progress, so a missing target can't count as the one that meets a level.
  if (target === null) return new Decimal(0);
  // A zero target is answered before the division. Otherwise 50 of a target of 200 gives 0.25.
  return new Decimal(target).isZero()
    ? new Decimal(1)
    : new Decimal(getCurValue(metric, info)).div(target);
}

function vipMembershipMetricIsReached(
  metric: VipMembershipMetric,
  info: VipMembershipInfo,
  tier: VipMembership,
): boolean {
  return getProgress(metric, info, tier).gte(1);
}

function vipMembershipAnyMetricReached(
  metrics: VipMembershipMetric[],
  info: VipMembershipInfo,
  tier: VipMembership,
): boolean {
  return metrics.some((metric) => vipMembershipMetricIsReached(metric, info, tier));
}

export function vipMembershipAvailableMetrics(
  metrics: VipMembershipMetric[],
  features: FeatureMap,
): VipMembershipMetric[] {
  // Balance and spot volume have no gate and are kept whatever the features say.
  const gates: Partial<Record<VipMembershipMetric, FeatureKey>> = {
    crypto_lending: 'earn',
    futures_volume: 'futures',
  };
  return metrics.filter((metric) => {
    const gate = gates[metric];
    return !gate || featureIsVisible(features[gate]);
  });
}

/** A level needs its balance and any one of its other targets. */
export function vipLevelIsMet(
  metrics: VipMembershipMetric[],
  info: VipMembershipInfo,
  tier: VipMembership,
): boolean {
  // Balance is taken out because it is checked by itself. Left in, a met balance would also pass
  // as the other target. If nothing else is left, `some` on the empty list is false and the level
  // isn't met.
  const others = metrics.filter((metric) => metric !== VipMembershipMetric.Balance);
  return (
    vipMembershipMetricIsReached(VipMembershipMetric.Balance, info, tier) &&
    vipMembershipAnyMetricReached(others, info, tier)
  );
}

/** In percent of the base fee. */
export function getFeeDiscount(levelFee: string | undefined, baseFee: string | undefined): string {
  const base = new Decimal(baseFee);
  // A level fee of 0.08 against a base of 0.1 gives 0.02 / 0.1 × 100 = 20. A dearer level comes
  // out negative, and a free base gives 0 instead of a division by zero.
  return base.isZero() ? '0' : base.minus(new Decimal(levelFee)).div(base).times(100).toFixed();
}

function vipProgramFormatAmountWithSymbol(amount: string, currency: string): string {
  // The placeholder for a missing amount stays bare, without a currency beside it.
  if (amount === FORMAT_MISSING) return amount;
  const symbol = formatAsSymbol(currency);
  return symbol ? `${symbol}${amount}` : `${amount} ${currency}`;
}

export function vipAmountText(amount: Decimal.Value | undefined): string {
  return vipProgramFormatAmountWithSymbol(
    formatNumber(new Decimal(amount).toFixed(), { prec: 0 }),
    CURRENCY_STABLE,
  );
}

/** A level's threshold. The lowest level is whatever lies under the one above it. */
export function vipThresholdText(
  metric: VipMembershipMetric,
  tier: VipMembership,
  levels: VipMembership[],
): string {
  // With a target of 100 at level 1, level 0 reads "< 100" and level 1 "≥ 100". If the list has no
  // level 1, level 0 falls back to its own target with "≥".
  const above = tier.tier === 0 ? levels.find((level) => level.tier === 1) : undefined;
  const target = getTargetValue(metric, above ?? tier);
  // The non-breaking space keeps the sign on the same line as its amount.
  return target === null
    ? FORMAT_MISSING
    : `${above ? Sign.LT : Sign.GTE}\u00a0${vipAmountText(target)}`;
}

/**
 * The fee is a ratio, so 0.001 stands for 0.1 percent.
 */
export function vipFeeText(fee: string | undefined): string {
  return formatRatioAsPercent(fee, { prec: 6 });
}
